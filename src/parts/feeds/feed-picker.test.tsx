import { fireEvent, screen, waitFor, within } from '@testing-library/react'
import { useState } from 'react'
import { expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { community, topic } from '~instance/feeds/feed'
import { post } from '~instance/posts/post'
import '~/kit/dialogs'
import DialogHost from '~/kit/overlays/dialog-host'
import { modalService } from '~/platform/dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import './dialogs'
import { FeedPicker } from './feed-picker'
import type { PickedFeed } from './known-feeds'

const craft = topic({ name: 'Craft' })
const glazes = topic({ name: 'Glazes' })
const feeds = [craft, glazes, community({ name: 'Runners', memberIds: [maya.id] })]

test('names the topics that were stored, and offers others, but nothing that isn’t one', async () => {
  pretendDesk()
  await startInstance({ as: maya, feeds, channels: [channel({ name: 'Welcome' })] })
  let chosen: PickedFeed[] = []
  function Form() {
    const [ids, setIds] = useState([craft.id])
    return (
      <FeedPicker
        label="Topics"
        feedTypes={['Topic']}
        feedIds={ids}
        onChange={(picked) => {
          chosen = picked
          setIds(picked.map(({ id }) => id))
        }}
      />
    )
  }
  drawWithTexts(<Form />)
  await screen.findByText('Craft')
  fireEvent.focus(screen.getByRole('combobox'))
  const offered = await screen.findByRole('listbox')
  fireEvent.click(await within(offered).findByText('Glazes'))
  expect(within(offered).queryByText(/Runners|Welcome/)).toBeNull()
  await waitFor(() => expect(chosen.map(({ name }) => name)).toEqual(['Craft', 'Glazes']))
})

test('pages are chosen through several searches, but for those that the topic has already', async () => {
  pretendDesk()
  const page = (title: string, feedIds: string[] = []) =>
    post({ postType: 'Page', title, feedIds, authorIds: [maya.id] })
  await startInstance({
    as: maya,
    feeds,
    posts: [page('Kiln'), page('Clay'), page('Wheel'), page('Brush', [craft.id])],
  })
  drawWithTexts(<DialogHost />)
  const answer = modalService.ask({ component: 'pagesPagePicker', resolve: { model: { excludeFeedIds: craft.id } } })

  fireEvent.click(await screen.findByText('Kiln'))
  fireEvent.click(screen.getByText('Clay'))
  expect(screen.queryByText('Brush')).toBeNull()
  fireEvent.change(screen.getByRole('searchbox'), { target: { value: 'wheel' } })
  await waitFor(() => expect(screen.queryByRole('row', { name: /Clay/ })).toBeNull())
  fireEvent.click(await screen.findByText('Wheel'))
  fireEvent.click(screen.getByRole('button', { name: 'Remove Clay' }))
  fireEvent.click(screen.getByRole('button', { name: 'Add 2 pages' }))
  expect((await answer)?.map(({ title }) => title)).toEqual(['Kiln', 'Wheel'])
})
