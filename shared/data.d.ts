// Shipped data is checked by its maker, not by the compiler: each module that
// imports a file names the file's form itself.
declare module "#data/*.json" {
  const content: unknown;
  export default content;
}
