/*
 * Runs mergePages against a started test instance that stores two of the three chosen pages. The
 * test answers the merge dialog itself through its entry in openDialogs, then checks the toast,
 * the stored languages and the query cache.
 */
import { beforeEach, expect, test, vi } from 'vitest'
import { topic } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import { pageApiService } from '~/data/pages/page-api-service'
import { ovQueryClient } from '~/parts/screens/query-client'
import { openDialogs, registerDialogs } from '~/platform/dialogs'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { mergePages } from './merge-pages'

// Draws nothing, since the test closes the dialog through its props.
registerDialogs({ pagesMergeModal: async () => ({ default: () => null }) })

const safety = topic({ name: 'Safety' })
const page = (title: string) => post({ title, postType: 'Page', authorIds: [maya.id], feedIds: [safety.id] })
/**
 * The third page isn't handed to startInstance below, so reading it fails and the toast has to
 * name it.
 */
const [english, german, gone] = [page('First aid'), page('Erste Hilfe'), page('Primeiros socorros')]

beforeEach(async () => {
  // Emptied in place, because the array is shared and outlives a test.
  toasts.splice(0)
  await startInstance({ feeds: [safety], posts: [english, german], as: maya })
})

test('pages become languages of one, and those that can’t be read are named', async () => {
  ovQueryClient.setQueryData(['article', german.id], 'Old text')
  const merging = mergePages([english, german, gone])
  const { props } = await vi.waitUntil(() => openDialogs[0])
  expect(toasts.at(-1)?.message).toMatch('<b>Primeiros socorros</b>')
  expect(Reflect.get(props.resolve, 'pages')).toHaveLength(2)
  props.close({
    primaryPageId: english.id,
    pages: [
      { id: english.id, languageKey: 'en' },
      { id: german.id, languageKey: 'de' },
    ],
  } as never)
  expect(await merging).toBe(true)
  const { variations } = await pageApiService.getPage(english.id)
  expect(variations?.items.map(({ languageKey, title }) => `${languageKey}: ${title}`)).toEqual([
    'de: Erste Hilfe',
    'en: First aid',
  ])
  // The text was cached under the German page. Removing by the prefix ['article'] reaches it
  // without naming its id.
  expect(ovQueryClient.getQueryData(['article', german.id])).toBeUndefined()
})
