import { readPlaces } from '~/data/reservations/places/place-saving'
import { createKnownRecords } from '~/parts/records/known-records'

export type KnownPlaces = ReturnType<typeof createKnownPlaces>

/** The places, locations and floors that a workbook names by their ids. */
export const createKnownPlaces = () => createKnownRecords(readPlaces)
