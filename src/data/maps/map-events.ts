import { createDomainEvents } from '~/platform/domain-events'
import type { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import type { Floor } from './floor'
import type { LocationNode } from './location-tree'

type Type = typeof ConsoleEventEnums.Maps

/** Something that happened to locations or floors, told to every map screen. */
export type MapsEvent =
  | { type: Type['NetworkCreate'] | Type['NetworkUpdate']; state: 'success'; item: LocationNode }
  | { type: Type['NetworkDelete']; state: 'start' | 'success'; item: LocationNode }
  | { type: Type['FloorCreate'] | Type['FloorUpdate'] | Type['FloorPlanUpdate']; state: 'success'; item: ChangedFloor }
  /** Of a floor that goes, only the id is told. */
  | { type: Type['FloorDelete']; state: 'start' | 'success'; item: string }
  | { type: SingleType; state: 'error'; error: unknown }
  | BatchEvent<Type['BatchNetworkDelete'] | Type['BatchNetworkUpdate'], LocationNode>
  | BatchEvent<Type['BatchFloorDelete'], Floor>

type SingleType = Type[Exclude<keyof Type, `Batch${string}`>]

/** A batch always succeeds as a whole: who failed stands in its lists. */
type BatchEvent<Name, Item> =
  | { type: Name; state: 'start'; item: readonly Item[] }
  | { type: Name; state: 'success'; successItems: Item[]; failedItems: Item[] }

type ChangedFloor = Partial<Floor> & { id: string }

export const mapEvents = createDomainEvents<MapsEvent>()
