/*
 * Builds the texts and options for importing buildings and floors. Callers say which ways are
 * open, and the lists leave out the others.
 */
import type { FieldOption } from '~/kit/fields/field-option'
import { t } from '~/platform/texts/texts'
import type { BuildingImport, FloorImport } from './building-choice'

export const countRooms = (count: number): string =>
  t('RESERVATIONS.CALENDARS.ROOM_COUNT', '{{count | one: # room | other: # rooms}}', { count })

/** What can become of a building. No building lies in another. */
export function listBuildingImports(canBeNew: boolean): FieldOption<BuildingImport>[] {
  // The existing location and dontImport are always offered; only the new building depends on the
  // caller.
  return [
    ...(canBeNew
      ? [{ value: 'newLocation' as const, label: t('RESERVATIONS.CALENDARS.NEW_LOCATION', 'As a new building') }]
      : []),
    {
      value: 'existingLocation',
      label: t('RESERVATIONS.CALENDARS.EXISTING_LOCATION', 'Import to an existing location'),
    },
    { value: 'dontImport', label: sayNotImported() },
  ]
}

interface FloorWays {
  /**
   * Also true when the floor is already set to newFloor, so that its present value stays in the
   * list.
   */
  canBeNew: boolean
  /** The building here has floors. */
  canExist: boolean
}

export function listFloorImports({ canBeNew, canExist }: FloorWays): FieldOption<FloorImport>[] {
  // With both flags false two options remain, noFloor and dontImport; with both true there are
  // four.
  return [
    ...(canBeNew
      ? [{ value: 'newFloor' as const, label: t('RESERVATIONS.CALENDARS.NEW_FLOOR', 'Import to a new floor') }]
      : []),
    ...(canExist
      ? [
          {
            value: 'existingFloor' as const,
            label: t('RESERVATIONS.CALENDARS.EXISTING_FLOOR', 'Map to an existing floor'),
          },
        ]
      : []),
    { value: 'noFloor', label: t('RESERVATIONS.CALENDARS.NO_FLOOR', 'Without a floor') },
    { value: 'dontImport', label: sayNotImported() },
  ]
}

/**
 * A function, so the text is looked up when a list is built and not when the module loads.
 */
const sayNotImported = () => t('RESERVATIONS.CALENDARS.DONT_IMPORT', 'Do not import')
