import { screen, waitFor, within } from '@testing-library/react'
import { userEvent } from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { topicCategory } from '~instance/feeds/topic-category'
import { topicApiService } from '~/data/feeds/topic-api-service'
import DialogHost from '~/kit/overlays/dialog-host'
import { modalService } from '~/platform/dialogs'
import { startInstance } from '~/testing/instance'
import { locations, maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { readCategories } from './category-editor'
import './dialogs'

const inGerman = (name: string) => ({ variations: [{ languageKey: 'de', name }] })

test('a renamed category is translated by its new name, and after a half-failed save the next one saves the rest', async () => {
  const clay = topicCategory({ name: 'Clay', ...inGerman('Ton') })
  const [glaze, wood] = ['Glaze', 'Wood'].map((name) => topicCategory({ name }))
  const paper = topicCategory({ name: 'Paper', ...inGerman('Pappe') })
  const { data, network } = await startInstance({
    as: maya,
    locations,
    topicCategories: [clay, glaze!, wood!, paper],
    contentFeedConfiguration: {
      generativeAI: { value: 'On', currentValue: 'On', defaultValue: 'On', isReadOnly: false },
      translationLanguageKeys: ['en', 'de'],
    },
  })
  drawWithTexts(<DialogHost />)
  const answer = modalService.ask({ component: 'manageTopicCategories', resolve: {} })
  const [first] = await screen.findAllByRole('textbox', { name: 'Name of the category' })
  await userEvent.clear(first!)
  expect(screen.getByText('It needs a name.')).toBeTruthy()
  await userEvent.type(first!, 'Earth')
  await userEvent.click(screen.getByRole('button', { name: 'English' }))
  await userEvent.click(await screen.findByText('Translate into all languages'))
  await userEvent.click(screen.getByRole('button', { name: 'Remove Glaze' }))
  await userEvent.click(await screen.findByRole('button', { name: 'Remove Wood' }))

  network.troubles = [{ request: `DELETE /api/v3/topicfeed/categories/${wood!.id}`, effect: 'fails' }]
  // A colleague has found a better word meanwhile.
  data.topicCategories.change(paper.id, { name: 'Card' })
  const save = await screen.findByRole('button', { name: 'Save' })
  await waitFor(() => expect(save.hasAttribute('disabled')).toBe(false))
  await userEvent.click(save)
  expect(await within(screen.getByRole('dialog')).findByText(/All but “Wood” was saved/)).toBeTruthy()
  expect(data.topicCategories.find(glaze!.id)).toBeUndefined()
  expect(data.topicCategories.get(clay.id)).toMatchObject({
    name: 'Earth',
    variations: expect.arrayContaining([{ languageKey: 'de', name: 'Earth (de)' }]),
  })
  // What colleagues have written in German is theirs.
  expect(data.topicCategories.get(paper.id)).toMatchObject({ name: 'Card', ...inGerman('Pappe') })

  network.troubles = []
  await userEvent.click(screen.getByRole('button', { name: 'Save' }))
  expect(await answer).toBe(true)
  expect(data.topicCategories.all().map(({ name }) => name)).toEqual(['Earth', 'Card'])
})

test('all categories are there, however many', async () => {
  const topicCategories = Array.from({ length: 120 }, (_, index) => topicCategory({ name: `Clay ${index}` }))
  await startInstance({ as: maya, topicCategories })
  expect(await readCategories(topicApiService)).toHaveLength(120)
})
