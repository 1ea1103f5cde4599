import "./BoardGrid.css";
import { type KeyboardEvent, useRef, useState } from "react";
import type { Board, BoardNode } from "../../shared/catalog/board";
import { classColourVar } from "../../shared/catalog/classes";
import { nodeOf, startOf } from "../../shared/daevanion/open-set";
import { HoverCard } from "../controls/HoverCard";
import { BoardLinks } from "./BoardLinks";
import { boardFrame, type Direction, nodeInDirection } from "./board-geometry";
import type { BoardNotes, BoardPreview } from "./board-view";
import { NodeCard } from "./NodeCard";
import { NodeFace } from "./NodeFace";
import { type NodeState, nodeStates, type OpenNodes } from "./node-rules";
import { nodeTitle } from "./node-words";

interface BoardGridProps {
  readonly board: Board;
  readonly open: OpenNodes;
  /** Called for nodes that can be opened or closed; null for a board that is only shown. */
  readonly onToggle: ((id: number) => void) | null;
  readonly notes?: BoardNotes;
  readonly preview?: BoardPreview | null;
}

const NO_NOTES: BoardNotes = {};

const ARROWS: Readonly<Record<string, Direction>> = {
  ArrowUp: "up",
  ArrowDown: "down",
  ArrowLeft: "left",
  ArrowRight: "right",
};

export function BoardGrid({
  board,
  open,
  onToggle,
  notes = NO_NOTES,
  preview = null,
}: BoardGridProps) {
  const grid = useRef<HTMLDivElement>(null);
  const [focused, setFocused] = useState<number | null>(null);
  const frame = boardFrame(board);
  const states = nodeStates(board, open);
  const startId = startOf(board)?.id ?? board.nodes[0]?.id;
  // Another board's nodes have other ids: there the start is the way in again.
  const tabStop = focused !== null && nodeOf(board, focused) ? focused : startId;

  function onKeyDown(event: KeyboardEvent) {
    const direction = ARROWS[event.key];
    if (tabStop === undefined || (!direction && event.key !== "Home")) return;
    event.preventDefault();
    const next = direction ? nodeInDirection(board, tabStop, direction) : startId;
    grid.current?.querySelector<HTMLElement>(`[data-node="${next}"]`)?.focus();
  }

  return (
    <div className="board-well" style={{ "--class": `var(${classColourVar(board.className)})` }}>
      {/* biome-ignore lint/a11y/useSemanticElements: a field set is for forms. */}
      <div
        ref={grid}
        className="board-grid"
        role="group"
        aria-label={boardWords(board, open, onToggle !== null, preview)}
        style={{ "--cells": frame.size }}
        onKeyDown={onKeyDown}
      >
        <BoardLinks board={board} open={open} preview={preview} frame={frame} />
        {board.nodes.map(node => {
          const state = states.get(node.id) as NodeState;
          const canToggle = onToggle !== null && node.kind !== "start" && state !== "far";
          const change = changeOf(node, preview);
          return (
            <HoverCard
              key={node.id}
              style={{ gridArea: `${node.row - frame.row0} / ${node.col - frame.col0}` }}
              card={() => (
                <NodeCard
                  node={node}
                  state={state}
                  isEditable={onToggle !== null}
                  board={board}
                  open={open}
                  notes={notes}
                  preview={preview}
                />
              )}
            >
              <button
                type="button"
                className="board-node"
                data-node={node.id}
                data-kind={node.kind}
                data-grade={node.grade.toLowerCase()}
                data-state={state}
                data-preview={change}
                data-bridge={notes.bridges?.has(node.id) || undefined}
                aria-label={nodeWords(node, state, change)}
                aria-pressed={onToggle && node.kind !== "start" ? state === "open" : undefined}
                aria-disabled={!canToggle}
                tabIndex={node.id === tabStop ? 0 : -1}
                onFocus={() => setFocused(node.id)}
                onClick={canToggle ? () => onToggle(node.id) : undefined}
              >
                <NodeFace
                  node={node}
                  isLit={change === "add" || (state === "open" && change !== "refund")}
                />
                {change && <i className="board-node-sign" />}
              </button>
            </HoverCard>
          );
        })}
      </div>
    </div>
  );
}

function changeOf({ id }: BoardNode, preview: BoardPreview | null): "add" | "refund" | undefined {
  if (preview?.add.has(id)) return "add";
  return preview?.refund.has(id) ? "refund" : undefined;
}

function nodeWords(node: BoardNode, state: NodeState, change: "add" | "refund" | undefined) {
  const detail = node.skill ? `${node.skill.name} +${node.skill.plus}` : node.effect;
  const plan = { add: ", opens in the preview", refund: ", refunded in the preview" };
  return [
    nodeTitle(node),
    detail && `, ${detail}`,
    state === "open" ? ": open" : ": closed",
    change && plan[change],
  ].join("");
}

function boardWords(
  board: Board,
  open: OpenNodes,
  isEditable: boolean,
  preview: BoardPreview | null,
): string {
  const planned = preview
    ? `, ${preview.add.size} to open and ${preview.refund.size} to refund in the preview`
    : "";
  const keys = isEditable ? "Enter opens or closes a node" : "each node says what it gives";
  return `${board.name}: ${open.size} of ${board.nodes.length - 1} nodes open${planned}. Arrow keys move, ${keys}`;
}
