import { expect, test } from 'vitest'
import { community } from '~instance/feeds/feed'
import { person } from '~instance/people/person'
import { startInstance } from '~/testing/instance'
import { jonas, maya } from '~/testing/people'
import { pageHelper, storyHelper } from './writing-rights'

const guest = person({ firstName: 'Noor', lastName: 'de Wit', jobTitle: 'Guest' })

test('pages and stories are for those who have a place to put them', async () => {
  const runners = community({ name: 'Harbour runners', memberIds: [jonas.id] })
  const { signInAs } = await startInstance({ people: [maya, jonas], feeds: [runners], as: guest })
  const ask = () => Promise.all([pageHelper.canCreatePage(), storyHelper.canCreateStory()])
  expect(await ask()).toEqual([false, false])
  await signInAs(maya)
  expect(await ask()).toEqual([true, true])
  await signInAs(jonas)
  expect(await ask()).toEqual([true, true])
})
