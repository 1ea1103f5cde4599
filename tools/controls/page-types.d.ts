/// <reference path="../../src/page-types.d.ts" />
/// <reference path="../../src/css-variables.d.ts" />
