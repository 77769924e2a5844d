import { screen } from '@testing-library/react'
import { userEvent } from '@testing-library/user-event'
import { expect, test } from 'vitest'
import { homepage } from '~instance/theme/homepage'
import { widget } from '~instance/theme/homepage-widget'
import type { HomepageWidget } from '~/data/theme/homepage'
import { themeService } from '~/data/theme/theme-service'
import { change } from '~/platform/records'
import { setLanguage } from '~/platform/texts/texts'
import { writeTextIn } from '~/platform/texts/written-texts'
import { toasts } from '~/platform/toasts'
import { startInstance } from '~/testing/instance'
import { harbourHouse, locations, maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { createHomepageStore } from './homepage-store'
import { homepageTranslationsHelper } from './homepage-translations-helper'
import { PageLanguageMenu } from './page-language-menu'

const page = homepage({
  locationId: harbourHouse.id,
  layout: {
    columns: [{ isPrimary: true }, { name: 'R&D' }],
    widgets: [
      {
        ...widget('Welcome', {
          message: 'Hello {firstname} of R&D',
          variations: [{ languageKey: 'fr-CA', message: 'Salut' }],
        }),
      },
      widget('Shortcuts', { shortcuts: [{ title: 'Lunch' }] }),
    ],
  },
  footer: { columns: [{ content: '<p>Tea &amp; cake</p>' }] },
})

async function start() {
  const instance = await startInstance({
    as: maya,
    locations,
    homepages: [page],
    contentFeedConfiguration: {
      generativeAI: { value: 'On', currentValue: 'On', defaultValue: 'On', isReadOnly: false },
      translationLanguageKeys: ['en', 'de', 'fr-CA', 'pt', 'ar'],
    },
  })
  const store = createHomepageStore(await themeService.getHomepage(page.id))
  const translate = async () => {
    await userEvent.click(await screen.findByRole('button', { name: /English/ }))
    await userEvent.click(await screen.findByText('Translate into all languages'))
    await expect.poll(() => toasts.some(({ type }) => type !== 'info')).toBe(true)
  }
  return {
    ...instance,
    store,
    translate,
    data: () => (store.page.layout.widgets[0] as HomepageWidget<'Welcome'>).config.data,
  }
}

const inLanguage = <Text extends { languageKey: string }>(texts: readonly Text[] = [], key: string) =>
  texts.find(({ languageKey }) => languageKey.toLowerCase() === key)

test('a whole page is translated, and what people have written themselves stays', async () => {
  const { store, data } = await start()
  const translate = () => homepageTranslationsHelper.translateToAll(store)
  await setLanguage('de')
  await translate()
  await setLanguage('en')
  expect(data().variations).toHaveLength(4)
  expect(inLanguage(data().variations, 'pt')?.message).toBe('Hello {FirstName} of R&D (pt)')
  expect(inLanguage(data().variations, 'fr-ca')?.message).toBe('Salut')
  const [first, second] = store.page.layout.columns
  // It is called by its place, in English whoever is signed in.
  expect([first?.name, inLanguage(first?.variations, 'pt')?.name]).toEqual([undefined, 'Activity (pt)'])
  expect(inLanguage(second?.variations, 'pt')?.name).toBe('R&D (pt)')
  expect(inLanguage(store.page.footer.columns[0]?.variations, 'pt')?.content).toBe('<p>Tea &amp; cake (pt)</p>')

  // Saving it makes no translation of what said something else.
  change(data(), { message: 'Good morning' })
  await store.save()
  await translate()
  expect(data().variations?.map(({ message }) => message)).toEqual(
    expect.arrayContaining(['Good morning (pt)', 'Good morning (fr-ca)']),
  )

  // Whoever asks for one language wants all of it anew.
  writeTextIn(data(), 'message', 'pt', 'Bom dia')
  await translate()
  expect(inLanguage(data().variations, 'pt')?.message).toBe('Bom dia')
  await homepageTranslationsHelper.translateTo(store, 'pt')
  expect(inLanguage(data().variations, 'pt')?.message).toBe('Good morning (pt)')
})

test('when it fails people hear of it, and nothing has changed', async () => {
  const { store, network } = await start()
  network.troubles = [{ request: 'translations', effect: 'fails' }]
  drawWithTexts(<PageLanguageMenu store={store} />)
  await userEvent.click(await screen.findByRole('button', { name: 'English' }))
  await userEvent.click(await screen.findByText('Translate into all languages'))
  await expect.poll(() => toasts.map(({ message }) => message).join()).toContain('Failed to translate into')
  expect(store.changes).toBe(0)
})
