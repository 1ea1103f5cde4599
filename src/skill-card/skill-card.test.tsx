// @vitest-environment happy-dom
import { cleanup, fireEvent, render } from "@testing-library/react";
import { afterEach, expect, test } from "vitest";
import { SkillFacts } from "./SkillFacts";
import { SkillIcon } from "./SkillIcon";

afterEach(cleanup);

test("the card tells what a skill does, when and for how much", () => {
  const { container } = render(<SkillFacts id={17_100_000} level={3} />);
  expect(container.querySelector("h4")?.textContent).toBe("What it does");
  const chips = [...container.querySelectorAll("li")].map(chip => chip.textContent);
  expect(chips).toEqual(["while Light of Regeneration is on", "Opened by Light of Regeneration"]);
  expect(container.querySelector("dl")?.textContent).toContain("Cooldown4 s");
  const notes = [...container.querySelectorAll("p.hv-note")].map(note => note.textContent);
  expect(notes).toEqual([
    expect.stringMatching(/^Specialisations/),
    "Sample data, not the game's own.",
  ]);
});

test("a passive has words without numbers, a skill that is no class's has no card", () => {
  const { container, rerender } = render(<SkillFacts id={11_710_000} level={3} />);
  expect(container.querySelector("h4")).not.toBeNull();
  expect(container.querySelector("dl")).toBeNull();
  rerender(<SkillFacts id={100_011} level={3} />);
  expect(container.childElementCount).toBe(0);
});

test("a picture that fails leaves the skill's initials, and another skill tries its own", () => {
  const { container, rerender } = render(<SkillIcon id={11_170_000} size={24} title="Slam" />);
  const picture = () => container.querySelector("img");
  expect(picture()?.getAttribute("src")).toMatch(/ICON_GL_SKILL_017\.png$/);
  fireEvent.error(picture() as HTMLImageElement);
  expect(picture()).toBeNull();
  expect(container.textContent).toBe("OS");
  rerender(<SkillIcon id={11_300_000} size={24} title="Snare" />);
  expect(picture()).not.toBeNull();
});
