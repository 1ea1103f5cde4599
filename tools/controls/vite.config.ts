import react from "@vitejs/plugin-react";
import { defineConfig } from "vite";

export default defineConfig({
  plugins: [react()],
  cacheDir: "../../scratch/vite-controls",
  server: { fs: { allow: ["../.."] } },
});
