import { audienceClient } from '~/data/audiences/audience-client'
import type { TargetTag } from '~/data/targets/target'
import { userService } from '~/data/users/user-service'
import { findNetwork } from '~/parts/locations/reachable-networks'
import { createNamedRecords } from '~/parts/records/named-records'
import { findPerson } from '~/parts/users/person-rows'

/** For observers: people, groups, audiences and places of which only the ids are known get their names. */
export function useNamedTargets(targets: readonly TargetTag[]): TargetTag[] {
  const nameless = targets.filter(({ name }) => !name)
  const found = knownTargets.useNamed(nameless.map(keyOf))
  return targets.map((target) => {
    const { name = target.name } = found[nameless.indexOf(target)] ?? {}
    return { ...target, name }
  })
}

const keyOf = ({ tagType, id }: TargetTag) => `${tagType} ${id}`

const readers: Readonly<Record<string, (id: string) => PromiseLike<{ name: string } | null | undefined>>> = {
  network: findNetwork,
  user: findPerson,
  'user-group': userService.getUserGroup,
  audience: audienceClient.getAudience,
}

const knownTargets = createNamedRecords(async (key) => {
  const [kind = '', id = ''] = key.split(' ')
  const record = await readers[kind]?.(id)
  if (!record) throw new Error('It is gone, or out of reach')
  return { id: key, name: record.name }
})
