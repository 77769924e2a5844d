import { expect, test } from 'vitest'
import { location } from '~instance/locations/location'
import { startInstance } from '~/testing/instance'
import { hannah, locations, maya, millYard, top } from '~/testing/people'
import { findHighestPlaces, mayChangeFor } from './own-places'

const attic = location({ name: 'Attic', parentId: millYard.id })

test('people change things for the highest place that is theirs, and for all below it', async () => {
  const { signInAs } = await startInstance({
    locations: [...locations, attic],
    people: [{ ...maya, homeNetworkId: millYard.id }, hannah],
    as: hannah,
  })
  expect(await findHighestPlaces()).toMatchObject([{ id: millYard.id, name: 'Mill Yard' }])
  expect([[millYard.id, attic.id], [top.id], [attic.id, top.id]].map(mayChangeFor)).toEqual([true, false, false])

  // Wherever she works herself.
  await signInAs(maya)
  expect(await findHighestPlaces()).toEqual([{ id: top.id, name: 'Pellandry' }])
})
