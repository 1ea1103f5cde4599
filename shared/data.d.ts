// Shipped data is checked where it is made (`tools/data/shipped-tables.ts`) and not where it is read:
// each module that imports a file names the file's form itself.
declare module "#data/*.json" {
  const content: unknown;
  export default content;
}
