// What the elements of all pages are made with: `faire` brings it into each file. The calls that a compiler writes by default name
// the children of each element, which would make the script a hundredth longer.
export { Fragment, h } from "preact";
