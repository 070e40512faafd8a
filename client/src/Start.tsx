import { GTraductions } from "./commun/textes";
import "./styles/base.css";

Object.assign(window, { GTraductions, Start() {} });
