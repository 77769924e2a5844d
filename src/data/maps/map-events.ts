import { createDomainEvents } from '~/platform/domain-events'
import type { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import type { Network } from '~/data/locations/network'
import type { Building } from './building'
import type { Floor } from './floor'

type Type = typeof ConsoleEventEnums.Maps

/** A location as far as its menu, its dialogs and whoever follows it need to know it. */
export interface NamedLocation
  extends Pick<Network, 'id' | 'name'>, Partial<Pick<Network, 'type' | 'parentId' | 'defaultLanguageKey'>> {
  building?: Building
}

/** Something that happened to locations or floors, told to every map screen. */
export type MapsEvent =
  | { type: Type['NetworkCreate'] | Type['NetworkUpdate']; state: 'success'; item: NamedLocation }
  | { type: Type['NetworkDelete']; state: 'start' | 'success'; item: NamedLocation }
  | { type: Type['FloorCreate'] | Type['FloorUpdate'] | Type['FloorPlanUpdate']; state: 'success'; item: ChangedFloor }
  /** Of a floor that goes, only the id is told. */
  | { type: Type['FloorDelete']; state: 'start' | 'success'; item: string }
  | { type: SingleType; state: 'error'; error: unknown }
  | BatchEvent<Type['BatchNetworkDelete'] | Type['BatchNetworkUpdate'], NamedLocation>
  | BatchEvent<Type['BatchFloorDelete'], Floor>

type SingleType = Type[Exclude<keyof Type, `Batch${string}`>]

/** A batch always succeeds as a whole: who failed stands in its lists. */
type BatchEvent<Name, Item> =
  | { type: Name; state: 'start'; item: readonly Item[] }
  | { type: Name; state: 'success'; successItems: Item[]; failedItems: Item[] }

type ChangedFloor = Partial<Floor> & { id: string }

export const mapEvents = createDomainEvents<MapsEvent>()
