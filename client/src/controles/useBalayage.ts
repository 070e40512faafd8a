import { useRef } from "preact/hooks";

const DISTANCE_MIN = 60;

/**
 * The listeners of an element that a finger sweeps sideways: towards the left is forwards, as with a page.
 * Its `touch-action` must leave the browser the other gestures only.
 */
export function useBalayage(tourner: (sens: 1 | -1) => void) {
    const depart = useRef(0);
    return {
        onPointerDown({ clientX }: PointerEvent): void {
            depart.current = clientX;
        },
        onPointerUp({ clientX, pointerType }: PointerEvent): void {
            if (pointerType === "touch" && Math.abs(clientX - depart.current) > DISTANCE_MIN) {
                tourner(clientX < depart.current ? 1 : -1);
            }
        },
    };
}
