/** Phones run what waits for the end of a movement in time. */
export function keepTasksGoing() {}
