import { screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import { channel } from '~instance/channels/channel'
import { feedConfigurationClient } from '~/data/feeds/feed-configuration-client'
import { EditorPage } from '~/parts/editing/editor-page'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import RazPublishingFormEmployeeApp from './employee-app-form'

test('a channel of any type shows how it is followed, and only what changes is sent', async () => {
  const radio = channel({ name: 'Radio', type: 'Live', configuration: { subscriptionMode: 'Automatic', share: 'Off' } })
  await startInstance({ channels: [radio], as: maya })
  const save = vi.spyOn(feedConfigurationClient, 'updateFeedConfiguration')
  drawWithTexts(
    <EditorPage title="Radio" list="channels.directory.channels">
      <RazPublishingFormEmployeeApp source={{ id: radio.id, sourceObj: radio }} isReadOnly={false} />
    </EditorPage>,
  )
  const user = userEvent.setup()
  await user.click(await screen.findByRole('button', { name: /Opt-Out/ }))
  expect(screen.queryByRole('button', { name: /Reactions/ })).toBeNull()
  await user.click(await screen.findByRole('option', { name: /Opt-In/ }))
  await user.click(screen.getByRole('button', { name: 'Save' }))
  await waitFor(() => expect(save).toHaveBeenCalledExactlyOnceWith(radio.id, { subscriptionMode: 'Optional' }))
  expect(await feedConfigurationClient.getFeedConfiguration(radio.id)).toMatchObject({
    subscriptionMode: 'Optional',
    share: { value: 'Off' },
  })
})
