/** A made-up account at a maker of room systems, whose displays can be found with its key. */
export const roomAccount = { id: 'harbour-rooms', key: 'high-tide' }
