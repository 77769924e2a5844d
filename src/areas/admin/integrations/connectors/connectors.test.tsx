/*
 * Runs the connector screens against a simulated instance, through real routes, menus and dialogs,
 * and compares what is shown with what the instance has stored. A fresh instance is set up before
 * each test, and the last test replaces it with one that has its own channel and connectors. The
 * tests cover the actions in the list, the logs with their export, and the dialog that edits a
 * connector for one channel.
 */
import { act, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { channel } from '~instance/channels/channel'
import { connector, type ConnectorLog } from '~instance/connectors/connector'
import { newRecord } from '~instance/core/table'
import '~/kit/dialogs'
import { downloadService } from '~/data/downloads/download-service'
import { feedConnectorApiService } from '~/data/feed-connectors/feed-connector-api-service'
import { modalService } from '~/platform/dialogs'
import { definedRoutes } from '~/platform/router/route-table'
import { registerRoutes, routerService } from '~/platform/router/router'
import { setGlobalConfigData } from '~/platform/environment'
import { toasts } from '~/platform/toasts'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { drawScreens } from '~/testing/screens'
import { drawWithTexts } from '~/testing/texts'
import '../dialogs'
import '../routes'
import { ViewConnectorLogs } from './view-connector-logs'

/**
 * The markup in the name lets the first test see whether it is shown letter by letter.
 */
const trams = connector({ connectorType: 'Poll', name: 'Trams <b>4</b>' })
/**
 * It has no name and is still pending, so its row reads Untitled and its menu has neither pause
 * nor resume.
 */
const begun = connector({ connectorType: 'Push', status: 'Pending', createdAt: '2020-01-01T08:00:00Z' })
/**
 * The details are spread last and win over the defaults: with a status of 'Failed' it is still a
 * log of the first connector.
 */
const log = (details: Partial<ConnectorLog>): ConnectorLog => ({
  ...newRecord(),
  connectorId: trams.id,
  transactionId: 'transaction',
  status: 'Success',
  ...details,
})

// Routes are registered once, when the module loads, while everything in beforeEach is done anew
// for each test.
registerRoutes(definedRoutes)
let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  // The toasts outlive a test, and one left over could be taken for the latest.
  toasts.clear()
  pretendDesk()
  instance = await startInstance({
    connectors: [trams, begun],
    connectorLogs: [
      log({ postId: 'p1', feedPost: { title: 'Line 4', schedule: { endAt: '2030-01-01T00:00:00Z' } } }),
      log({ status: 'Failed', description: 'No title', createdAt: '2024-03-05T14:05:00' }),
    ],
    as: maya,
  })
  setGlobalConfigData({ platformVersion: '8.3.0' })
})

/**
 * Finds the menu button within its row, since other rows have one too, but looks for the entry on
 * the whole screen once the menu is open.
 */
async function choose(row: RegExp, action: string): Promise<void> {
  const menuButton = within(await screen.findByRole('row', { name: row })).getByRole('button', { name: /More|Actions/ })
  await userEvent.click(menuButton)
  await userEvent.click(await screen.findByRole('menuitem', { name: action }))
}

test('a connector is paused after a question, and one that nobody has finished can only be deleted', async () => {
  await act(() => routerService.navigate('integrations.connectors'))
  drawScreens()
  await choose(/Trams/, 'Pause')
  const question = await screen.findByRole('dialog', { name: 'Pause Connector' })
  // The text contains the tags only if the name was escaped. Read as markup they would vanish, and
  // ‘Trams 4’ would be left.
  expect(question.textContent).toContain('‘Trams <b>4</b>’')

  // The request fails until the list of troubles is emptied. The same steps therefore end first in
  // the failure toast and then in a paused connector.
  instance.network.troubles = [{ request: 'PATCH /api/v3/feedconnector', effect: 'fails' }]
  await userEvent.click(within(question).getByRole('button', { name: 'Pause' }))
  await waitFor(() => expect(toasts.at(-1)?.message).toMatch(/error pausing/))
  instance.network.troubles = []
  await choose(/Trams/, 'Pause')
  await userEvent.click(within(await screen.findByRole('dialog')).getByRole('button', { name: 'Pause' }))
  // Nothing in the test asks for a reload, so this row appears only if the page hears of the
  // change by itself.
  await screen.findByRole('row', { name: /Trams.*Paused/ })
  expect(instance.data.connectors.find(trams.id)?.status).toBe('Paused')

  await userEvent.click(
    within(await screen.findByRole('row', { name: /Untitled/ })).getByRole('button', { name: /More|Actions/ }),
  )
  // One pattern covers both entries, so finding either of them would fail the test.
  expect(screen.queryByRole('menuitem', { name: /Pause|Resume/ })).toBeNull()
})

test('logs are found by how they went, and saved as a file', async () => {
  // The export ends in this spy: no file is saved, and the rows handed over can be compared.
  const save = vi.spyOn(downloadService, 'downloadXLSX').mockResolvedValue()
  drawWithTexts(<ViewConnectorLogs connectorId={trams.id} />)
  await screen.findByRole('row', { name: /p1 Line 4/ })
  // A log without a post shows a dash for the id and Untitled for the title, whereas the export
  // below leaves the id empty. The time was given without a zone and counts as local, so 14:05
  // reads 2:05pm in any time zone.
  const failed = await screen.findByRole('row', { name: /- Untitled transaction 3\/5\/2024 at 2:05pm Failed/ })
  await userEvent.click(within(failed).getByRole('checkbox'))
  await userEvent.click(await screen.findByRole('button', { name: 'Export' }))
  // Two logs are listed, but only the ticked one is exported. It has no schedule, hence the 'No'.
  expect(save).toHaveBeenCalledWith(
    [
      {
        'Post ID': '',
        'Post Title': 'Untitled',
        'Transaction ID': 'transaction',
        'Created On': 'Mar 5, 2:05 PM',
        Status: 'Failed',
        Scheduled: 'No',
        Description: 'No title',
      },
    ],
    'Connector Logs',
    '.csv',
  )
  await userEvent.click(screen.getByRole('button', { name: 'Status' }))
  await userEvent.click(await screen.findByRole('menuitemradio', { name: 'Success' }))
  // Waits, because the list changes only some time after the filter is chosen. The next line makes
  // sure that it wasn't simply emptied.
  await waitFor(() => expect(screen.queryByRole('row', { name: /Untitled/ })).toBeNull())
  expect(screen.getByRole('row', { name: /Line 4/ })).toBeTruthy()
})

test('a channel keeps all rules that nobody touches, and says when it has a connector already', async () => {
  const quay = channel({ name: 'Quay' })
  // The first rule is of the kind that becomes tags. The other two stay sentences, and one of them
  // has no values.
  const rules = [
    { rule: 'Include', property: 'Source', operator: 'Equals', values: ['glazes'] },
    { rule: 'Exclude', property: 'titleFields', operator: 'Contains', values: ['draft', 'test'] },
    { rule: 'Exclude', property: 'captionFields', operator: 'IsEmpty', values: [] },
  ] as const
  // Ids and display names differ on purpose, 'drawings' and 'All drawings', so a rule saved with
  // the name would be noticed.
  const workshop = connector({
    connectorType: 'SharePoint',
    name: 'Workshop',
    sourceMappings: ['glazes', 'drawings'].map((sourceId) => ({
      id: sourceId,
      configuration: { sourceId, sourceDisplayName: `All ${sourceId}` },
    })),
    outputs: [
      { id: 'output', feedIds: [quay.id], filters: rules.map((rule) => ({ ...rule, values: [...rule.values] })) },
    ],
  })
  // More than a server sends unasked.
  const others = ['One', 'Two'].map((name) =>
    connector({ connectorType: 'Poll', name, outputs: [{ ...newRecord(), feedIds: [quay.id] }] }),
  )
  // Workshop comes last of three connectors in the channel, so a read that stops after the first
  // few outputs would miss it.
  instance = await startInstance({ channels: [quay], connectors: [...others, workshop], as: maya })
  const { items } = await feedConnectorApiService.getFeedOutputs(quay.id, {
    start: 0,
    limit: 9,
    filters: [{ key: 'IncludeSources', value: true }],
  })
  await act(() => routerService.navigate('integrations.connectors'))
  drawScreens()
  // Not awaited yet, since the promise settles only when the dialog closes, after the click on
  // Save.
  const answer = modalService.ask({
    component: 'editConnectorModal',
    resolve: { model: { ...items[2]!, feedId: quay.id } },
  })
  const dialog = within(await screen.findByRole('dialog', { name: 'Edit Connector' }))
  await userEvent.click(dialog.getByRole('combobox', { name: 'SharePoint Lists' }))
  await userEvent.click(await screen.findByRole('option', { name: 'All drawings' }))
  // Meanwhile an owner adds a rule in the connector itself.
  const [output] = workshop.outputs
  const owners = { rule: 'Exclude', property: 'tagsFields', operator: 'Contains', values: ['old'] } as const
  const filters = [...(output?.filters ?? []), { ...owners, values: [...owners.values] }]
  // Goes straight into the instance, past the open dialog, which still has the rules from before.
  instance.data.connectors.change(workshop.id, { outputs: [{ ...output!, filters }] })
  await userEvent.click(dialog.getByRole('button', { name: 'Save' }))
  expect(await answer).toBe(true)
  // Both changes survive: the source that was picked in the dialog, saved by its id, and the rule
  // that the owner added meanwhile. The two untouched rules keep their place between them.
  expect(instance.data.connectors.find(workshop.id)?.outputs[0]?.filters).toEqual([
    { ...rules[0], values: ['glazes', 'drawings'] },
    rules[1],
    rules[2],
    owners,
  ])

  // A colleague is faster.
  instance.data.connectors.change(workshop.id, { outputs: [] })
  // A model without an outputId means adding. Workshop has no outputs at this moment, so it can be
  // chosen.
  void modalService.ask({ component: 'editConnectorModal', resolve: { model: { feedId: quay.id } } })
  await userEvent.click(await screen.findByRole('button', { name: /Connector/ }))
  await userEvent.click(await screen.findByRole('option', { name: /Workshop/ }))
  // The choices are loaded by now and still offer Workshop as free, so the refusal can come only
  // when Add sends the request.
  instance.data.connectors.change(workshop.id, { outputs: workshop.outputs })
  await userEvent.click(screen.getByRole('button', { name: 'Add' }))
  expect((await screen.findByRole('alert')).textContent).toMatch(/already exists in the channel/)
})
