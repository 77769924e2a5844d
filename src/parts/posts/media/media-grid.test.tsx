import { screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import { postUsage } from '~/data/posts/post-usage'
import { drawWithTexts } from '~/testing/texts'
import { MediaGrid } from './media-grid'

const media = (place: number, type: 'Image' | 'Video' = 'Image') => ({
  id: `m${place}`,
  type,
  name: `Medium ${place}`,
  url: `/contents/m${place}`,
  thumbnailUrl: `/small/m${place}`,
})

test('what has no tile can be reached too, also a film', async () => {
  const count = vi.spyOn(postUsage, 'recordMediaOpen')
  const medias = [1, 2, 3, 4, 5].map((place) => media(place)).concat(media(6, 'Video'), media(7))
  drawWithTexts(<MediaGrid postId="p1" medias={medias} />)
  expect(screen.queryByRole('button', { name: 'Medium 6' })).toBeNull()
  await userEvent.click(screen.getByRole('button', { name: '2 more' }))
  const film = await screen.findByLabelText('Medium 6')
  expect(film.getAttribute('src')).toBe('/contents/m6')
  await userEvent.click(screen.getByRole('button', { name: 'Close' }))
  expect(count).toHaveBeenCalledExactlyOnceWith({
    postId: 'p1',
    mediaContentId: 'm6',
    viewDuration: expect.any(Number),
  })
})
