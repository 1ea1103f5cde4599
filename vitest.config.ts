import { defineConfig } from "vitest/config";

export default defineConfig({
  test: {
    include: ["{shared,desktop,main,src,tools}/**/*.test.{ts,tsx}"],
  },
});
