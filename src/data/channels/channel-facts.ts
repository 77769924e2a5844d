import { RAZEnums } from '~/platform/enums/raz-enums'
import { publishTo, type PublishTarget } from '~/data/publishing/publish-to'
import type { Channel } from './channel'

/** "totalitems", "totalduration" and "pendingapprovals" are whole numbers, written as text. Nothing for anything else. */
export function readCount({ metadata }: Pick<Channel, 'metadata'>, key: string): number | undefined {
  const count = Number.parseInt(metadata?.find((one) => one.key === key)?.value ?? '', 10)
  return Number.isNaN(count) ? undefined : count
}

const { Device, DeviceGroup, Network } = RAZEnums.ResourceType

/** The names of the people and of the displays that something is published to. What stands in a location gets it, too. */
export function nameTargets(published: { publishTo: PublishTarget[] }): { people: string[]; displays: string[] } {
  const targets = publishTo(published)
  const isDisplay = ({ targetType }: PublishTarget) => targetType === Device || targetType === DeviceGroup
  const namesOf = (chosen: PublishTarget[]) => chosen.flatMap(({ name }) => name ?? [])
  return {
    people: namesOf(targets.filter((target) => !isDisplay(target))),
    displays: namesOf(targets.filter((target) => isDisplay(target) || target.targetType === Network)),
  }
}
