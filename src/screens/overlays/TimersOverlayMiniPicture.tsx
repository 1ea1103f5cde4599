import type { ReactNode } from "react";
import "./TimersOverlayMiniPicture.css";

/** Drawn, so that it follows the program's colours. */
export function TimersOverlayMiniPicture() {
  return (
    <div
      className="ovs-timers-picture"
      role="img"
      aria-label="The Timers overlay: a handle on the screen's left edge, and the list of timers it opens into"
    >
      <svg viewBox="0 0 520 300" aria-hidden="true">
        <Screen x={28}>
          <path className="ovs-ground" d="M0 52h9a6 6 0 0 1 6 6v28a6 6 0 0 1-6 6H0Z" />
          <path className="ovs-chevron" d="m5 67 5 5-5 5" />
        </Screen>
        <Screen x={274}>
          <path className="ovs-ground" d="M0 22h92a6 6 0 0 1 6 6v88a6 6 0 0 1-6 6H0Z" />
          <path className="ovs-chevron" d="m13 30-5 5 5 5" />
          <rect className="ovs-words" x={20} y={32} width={40} height={6} rx={3} />
          {[56, 76, 96].map((y, i) => (
            <g key={y} className={i === 0 ? "ovs-live" : undefined}>
              <circle className="ovs-mark" cx={12} cy={y + 4} r={4} />
              <rect className="ovs-words" x={22} y={y + 1} width={44 - i * 6} height={6} rx={3} />
              <rect className="ovs-mark" x={74} y={y + 1} width={16} height={6} rx={3} />
            </g>
          ))}
        </Screen>
      </svg>
      <span>Closed</span>
      <span>Open</span>
    </div>
  );
}

interface ScreenProps {
  readonly x: number;
  /** What the overlay shows at the screen's left edge. */
  readonly children: ReactNode;
}

function Screen({ x, children }: ScreenProps) {
  return (
    <g transform={`translate(${x} 54)`}>
      <rect className="ovs-sky" width={218} height={148} rx={5} />
      <path
        className="ovs-hills"
        d="M0 116 38 84l30 22 46-50 40 38 26-18 38 32v35a5 5 0 0 1-5 5H5a5 5 0 0 1-5-5Z"
      />
      {children}
      <rect className="ovs-frame" width={218} height={148} rx={5} />
    </g>
  );
}
