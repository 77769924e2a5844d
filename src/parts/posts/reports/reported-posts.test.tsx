/*
 * Plays a moderator's whole round against a test instance: open a reported post from the list,
 * read what was said, remove the post, then reopen it. Each decision is checked twice, in the
 * stored status of the post and in the words on the screen. The steps build on each other, since
 * only a removed post is there to be reopened.
 */
import { fireEvent, screen, waitFor, within } from '@testing-library/react'
import { expect, test } from 'vitest'
import { channel } from '~instance/channels/channel'
import { newRecord } from '~instance/core/table'
import { post } from '~instance/posts/post'
import { reportCategories } from '~instance/posts/post-responses'
import '~/kit/dialogs'
import DialogHost from '~/kit/overlays/dialog-host'
import '~/parts/posts/dialogs'
import { pretendDesk } from '~/testing/desk'
import { startInstance } from '~/testing/instance'
import { hannah, jonas, zainab } from '~/testing/people'
import { drawWithTexts } from '~/testing/texts'
import { ReportedPosts } from './reported-posts'

const welcome = channel({ name: 'Welcome' })
const watches = post({ title: 'Cheap watches', caption: 'Write to me.', authorIds: [jonas.id], feedIds: [welcome.id] })
/**
 * Both reports share one `postId`, so the list has a single row, and `findByText` with the title
 * finds exactly one match.
 */
const report = (personId: string, remarks: string) => ({
  ...newRecord(),
  postId: watches.id,
  personId,
  categoryId: reportCategories[0]?.id ?? '',
  remarks,
  status: 'Pending' as const,
  resolution: 'Undefined' as const,
  history: [],
})

test('a moderator reads a post and what people say, removes it, and puts it back', async () => {
  pretendDesk()
  const { data } = await startInstance({
    channels: [welcome],
    posts: [watches],
    postReports: [report(hannah.id, 'Somebody has his password.'), report(zainab.id, 'Not Jonas.')],
    people: [jonas, hannah],
    as: zainab,
  })
  // Without a status filter the row stays in the list after the removal and can be clicked again.
  const list = { query: {}, onSortChange: () => {}, onClearSearch: () => {} }
  drawWithTexts(
    <>
      <ReportedPosts list={list} onFound={() => {}} />
      <DialogHost />
    </>,
  )
  const press = async (name: string) => {
    const buttons = await screen.findAllByRole('button', { name })
    // The review dialog and the question after it both have a button called Remove; the last one
    // in the document is the one on top.
    fireEvent.click(buttons.at(-1)!)
  }

  fireEvent.click(await screen.findByText('Cheap watches'))
  const dialog = await screen.findByRole('dialog')
  expect(await within(dialog).findByText('Write to me.')).toBeTruthy()
  await within(dialog).findByText('Somebody has his password.')
  await within(dialog).findByText('Not Jonas.')
  // This only brings up the question; the second press carries the removal out.
  await press('Remove')
  await screen.findByText(/would like to remove the/)
  await press('Remove')
  await waitFor(() => expect(data.posts.get(watches.id).status).toBe('Blocked'))
  await screen.findByText('Removed')

  fireEvent.click(await screen.findByText('Cheap watches'))
  await press('Reopen')
  await waitFor(() => expect(data.posts.get(watches.id).status).toBe('Published'))
  await screen.findByText('Pending')
})
