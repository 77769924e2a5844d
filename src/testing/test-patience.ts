/**
 * How many milliseconds tests wait for what they expect, and how long one may take as a whole. A wait ends when the
 * thing is there, so only what never comes takes that long. Slow machines are no fault. Whoever runs a file by hand
 * is at a fast one, and sees sooner what never comes.
 */
const isAmongAll = process.env.npm_lifecycle_event === 'unit' || process.env.npm_lifecycle_event === 'journeys'
export const testPatience = { wait: isAmongAll ? 90_000 : 20_000, test: 600_000 }
