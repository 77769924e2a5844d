import { expect, test } from 'vitest'
import { newRecord } from '~instance/core/table'
import { expectUsable, openBrowser, pressOnDemoPage, signIn, type Size, waitForPageBelow } from './browser'
import { served } from './serve-client'

const news = (title: string, tag: string) => ({ ...newRecord(), title, text: `${title}.`, tags: [tag] })
const open = openBrowser({ outsideNews: [news('Trams run late', 'tram'), news('Ferries rest', 'ferry')] })

test.each<[Size]>([['phone'], ['desk']])('on a %s a news feed is connected in four steps', async (size) => {
  const { page, complaints } = await open(size)
  await signIn(page, 'Maya', '#!/integrations/connectors')
  await page.getByRole('button', { name: 'Add connector' }).first().click()
  const dialog = page.getByRole('dialog', { name: 'New connector' })
  const next = () => dialog.getByRole('button', { name: 'Next' }).click()
  await dialog.getByRole('radio', { name: /^Pull/ }).click()
  await expectUsable(page)
  await next()

  const name = `Harbour news (${size})`
  await dialog.getByRole('textbox', { name: 'Name' }).fill(name)
  await dialog.getByRole('textbox', { name: 'Address' }).fill('harbour.example/news.json')
  await dialog.getByRole('button', { name: 'Check' }).click()
  await dialog.getByText('"Trams run late"').first().waitFor()
  await expectUsable(page)
  await next()

  const fieldOf = (label: string) =>
    dialog.getByRole(size === 'phone' ? 'button' : 'combobox', { name: new RegExp(`^${label}`) }).first()
  await fieldOf('Title').click()
  await page.getByRole('option', { name: 'title', exact: true }).first().click()
  await dialog.getByRole('button', { name: 'Add a filter' }).click()
  const filter = page.getByRole('dialog', { name: 'New filter' })
  await filter
    .getByRole(size === 'phone' ? 'button' : 'combobox', { name: /^Field/ })
    .first()
    .click()
  await page.getByRole('option', { name: 'title', exact: true }).first().click()
  await filter.getByRole('textbox', { name: 'Values' }).fill('trams')
  await expectUsable(page)
  await filter.getByRole('button', { name: 'Add', exact: true }).click()
  await dialog.getByText('title contains').waitFor()
  await waitForPageBelow(page)
  await expectUsable(page)
  await next()

  await dialog.getByRole('button', { name: 'Add channels' }).click()
  await fieldOf('Channels').click()
  await page
    .getByRole('option', { name: /Welcome/ })
    .first()
    .click()
  if (size === 'phone') await page.getByRole('button', { name: 'Done' }).click()
  else await dialog.getByRole('heading', { name: 'New connector' }).click()
  await expectUsable(page)
  await dialog.getByRole('button', { name: 'Save' }).click()
  await dialog.waitFor({ state: 'detached' })
  await page.getByRole('row', { name: new RegExp(`${size}.*Active`) }).waitFor()

  await page.goto(`${served.client}/demo/outside-service`)
  await pressOnDemoPage(page, 'Read now')
  await page.goto(`${served.client}/console/#!/integrations/connectors`)
  await page.getByText(name).first().click()
  const logs = page.getByRole('dialog', { name })
  await logs.getByRole(size === 'phone' ? 'tab' : 'button', { name: 'Logs' }).click()
  await logs.getByText('Trams run late').first().waitFor()
  expect(await logs.getByText('Ferries rest').count()).toBe(0)
  await expectUsable(page)
  expect(complaints).toEqual([])
})
