// What a call can end with. Only the server's own words travel in them: the pages find the others.

/** The server answered, and said no. The message is its reason, when it gave one. */
export class Refus extends Error {}

/** An entry was refused because the planning is under maintenance. */
export class ModeExclusif extends Refus {}

/** No answer came, or none that can be read. The session may still be alive. */
export class Injoignable extends Error {}

/** The server runs, but publishes nothing, or not this space. */
export class NonPublie extends Error {}

/** An entry left, and nobody can tell whether it was applied. */
export class IssueInconnue extends Error {}

/** The session is over, or was never opened: every further call would count against the address. */
export class FinDeSession extends Error {
    constructor(
        readonly titre: string,
        message: string,
    ) {
        super(message);
    }
}
