import { useLayoutEffect, useState } from "preact/hooks";

const MINUTE_MS = 60_000;

/** Draws anew what depends on the hour. */
export function useChaqueMinute(): void {
    const [, redessiner] = useState(0);
    useLayoutEffect(() => {
        const minuterie = setInterval(() => redessiner(Date.now()), MINUTE_MS);
        return () => clearInterval(minuterie);
    }, []);
}
