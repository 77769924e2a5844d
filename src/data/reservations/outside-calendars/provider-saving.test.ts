// @vitest-environment node
import { expect, test } from 'vitest'
import { providerMapper } from './provider-mapper'
import { isSavedIn } from './provider-saving'
import type { ProviderMapping } from './reservation-provider'

/**
 * Always the same building, so `isSavedIn` pairs the mappings by resource id and type, and only
 * their targets can differ.
 */
const into = (targetId: string, isNew = false): ProviderMapping => ({
  providerResourceId: 'mill',
  providerResourceType: 'Building',
  targetType: 'Location',
  targetId,
  targetOption: isNew ? 'CreateNewTarget' : 'ImportToExistingTarget',
})
const having = (...mappings: ProviderMapping[]) => providerMapper.mapProvider({ id: 'almanac', mappings })

test('a save whose answer got lost has worked once the building is there that it was to make', () => {
  const wanted = { mappings: [into('coast', true)] }
  expect(isSavedIn(having(into('coast', true)), wanted, having())).toBe(true)
  // "the new one" is neither the wanted target nor an earlier one, since `before` has no mapping,
  // so the building counts as made.
  expect(isSavedIn(having(into('the new one')), wanted, having())).toBe(true)
  // That is where it went before.
  expect(isSavedIn(having(into('old mill')), wanted, having(into('old mill')))).toBe(false)
  // One mapping is wanted and none is stored, so the lengths already differ.
  expect(isSavedIn(having(), wanted, having())).toBe(false)
  // The mapping fits here. What fails is `isEventSynced`: false is wanted, and the stored provider
  // has no value.
  expect(isSavedIn(having(into('coast', true)), { ...wanted, isEventSynced: false }, having())).toBe(false)
})
