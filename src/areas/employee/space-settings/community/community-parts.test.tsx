import { cleanup, screen, waitFor, within } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { afterEach, expect, test } from 'vitest'
import { community } from '~instance/feeds/feed'
import type { CommunityWidget } from '~/data/feeds/community'
import { communityApiService } from '~/data/feeds/community-api-service'
import { communityLibraryClient } from '~/data/feeds/community-library-client'
import { libraryService } from '~/data/library/library-service'
import '~/kit/dialogs'
import DialogHost from '~/kit/overlays/dialog-host'
import { PlacedScreen } from '~/parts/screens/placed-screen'
import { ovQueryClient } from '~/parts/screens/query-client'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { closeDialogs } from '~/testing/close-dialogs'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, maya, ownAccount } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import CommunityEditor from './community-editor'

const shortcuts: CommunityWidget = {
  id: 'shortcuts',
  type: 'Shortcuts',
  name: 'Before you run',
  config: { data: { shortcuts: [{ title: 'Tides', link: 'https://tides.example' }] } },
}
const figures: CommunityWidget = { id: 'figures', type: 'Stats', name: 'In figures' }
const runners = community({ name: 'Runners', memberIds: [maya.id, jonas.id], widgets: [shortcuts, figures] })

afterEach(async () => {
  await closeDialogs()
  cleanup()
  ovQueryClient.clear()
})

async function open(initialActiveTab: string, feed = runners) {
  const features = { [PlatformEnums.Features.DocumentLibrary.name]: true }
  const started = await startInstance({
    as: maya,
    accounts: [{ ...ownAccount, features }],
    people: [maya, jonas, hannah],
    feeds: [feed],
  })
  await featureService.refreshFeatures()
  drawWithTexts(
    <>
      <PlacedScreen
        Screen={CommunityEditor}
        properties={{ communityId: runners.id, initialActiveTab, onClose: () => {} }}
      />
      <DialogHost />
    </>,
  )
  return { ...started, user: userEvent.setup() }
}

const stored = async () => (await communityApiService.getCommunity(runners.id)).widgets

test('a cancelled widget is as before, and an applied one is saved with what somebody else has changed', async () => {
  const { user } = await open('widgets')
  const editName = async (name: string) => {
    await user.click(await screen.findByRole('button', { name: /^Before you run/ }))
    const sheet = await screen.findByRole('dialog')
    const field = within(sheet).getByRole('textbox', { name: 'Name' })
    const apply = within(sheet).getByRole('button', { name: 'Apply' })
    expect(field).toHaveProperty('value', 'Before you run')
    expect(apply).toHaveProperty('disabled', true)
    await user.clear(field)
    await user.type(field, name)
    return { apply, cancel: within(sheet).getByRole('button', { name: 'Cancel' }) }
  }
  await user.click((await editName('Never')).cancel)
  await user.click((await editName('Before we run')).apply)

  // Another owner hides the figures meanwhile.
  await communityApiService.saveWidgets(runners.id, [shortcuts, { ...figures, isDisabled: true }])
  await user.click(await screen.findByRole('button', { name: 'Save' }))
  await waitFor(async () =>
    expect(await stored()).toMatchObject([{ name: 'Before we run' }, { name: 'In figures', isDisabled: true }]),
  )
})

test('a widget that nobody has named keeps the name that everybody reads in their own language', async () => {
  const { user } = await open('widgets', { ...runners, widgets: [{ ...figures, name: undefined }] })
  await user.click(await screen.findByRole('button', { name: /^(In figures|Stat)/ }))
  const sheet = within(await screen.findByRole('dialog'))
  await user.click(sheet.getByRole('switch', { name: 'Show the name above it' }))
  await user.click(sheet.getByRole('button', { name: 'Apply' }))
  await user.click(await screen.findByRole('button', { name: 'Save' }))
  await waitFor(async () => expect(await stored()).toMatchObject([{ config: { display: { title: { show: false } } } }]))
  expect((await stored())?.[0]?.name).toBeUndefined()
})

test('when the answer to a new library gets lost, there is one all the same', async () => {
  const { user, data, network } = await open('documentLibrary')
  await user.click(await screen.findByRole('button', { name: 'Create a library' }))
  network.troubles.push({ request: 'POST /api/v3/communityfeed', effect: 'is done, but its answer is lost' })
  await user.click(await screen.findByRole('button', { name: 'Create' }))
  await screen.findByDisplayValue('Runners')
  expect(data.libraries.all().filter(({ communityId }) => communityId === runners.id)).toHaveLength(1)
})

test('a new library stays where an older answer comes after it', async () => {
  const { user } = await open('documentLibrary')
  await user.click(await screen.findByRole('button', { name: 'Create a library' }))
  let answer: (library: null) => void = () => {}
  const reading = ovQueryClient.fetchQuery({
    queryKey: ['communityLibrary', runners.id],
    queryFn: () => new Promise<null>((resolve) => (answer = resolve)),
  })
  await user.click(await screen.findByRole('button', { name: 'Create' }))
  await screen.findByDisplayValue('Runners')
  answer(null)
  await reading
  // oxlint-disable-next-line waits/common -- It mustn’t come.
  await expect(screen.findByText('No library yet', undefined, { timeout: 100 })).rejects.toThrow()
})

test('its files are for members, who change them as long as the library lets them', async () => {
  const { signInAs } = await open('general')
  const { id } = await communityLibraryClient.createLibrary(runners.id)
  const rightOf = async (person: typeof jonas) => {
    await signInAs(person)
    const seen = await communityLibraryClient.getLibrary(runners.id)
    return seen && (await libraryService.getLibrary(id)).permission
  }
  expect([await rightOf(jonas), await rightOf(hannah)]).toEqual(['rw', undefined])
  await signInAs(maya)
  await communityLibraryClient.patchLibrary(runners.id, id, { permission: 'Read' })
  expect([await rightOf(jonas), await rightOf(maya)]).toEqual(['r', 'rw'])
})
