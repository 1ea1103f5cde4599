export { default as LOGO_URL } from "#data/page-pictures/logo.png";
