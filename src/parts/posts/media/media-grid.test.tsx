import { render, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import { HalcyraTranslationsProvider } from '~/kit/translations'
import { MediaGrid } from './media-grid'

const media = (place: number, type: 'Image' | 'Video' = 'Image') => ({
  id: `m${place}`,
  type,
  name: `Medium ${place}`,
  url: `/contents/m${place}`,
  thumbnailUrl: `/small/m${place}`,
})

test('what has no tile can be reached too, also a film', async () => {
  const open = vi.fn()
  const medias = [1, 2, 3, 4, 5].map((place) => media(place)).concat(media(6, 'Video'), media(7))
  render(
    <HalcyraTranslationsProvider translate={(text) => text}>
      <MediaGrid medias={medias} onMediaOpen={open} />
    </HalcyraTranslationsProvider>,
  )
  expect(screen.queryByRole('button', { name: 'Medium 6' })).toBeNull()
  await userEvent.click(screen.getByRole('button', { name: '2 more' }))
  expect(open).toHaveBeenCalledWith('m6')
  const film = await screen.findByLabelText('Medium 6', {}, { timeout: 5000 })
  expect(film.getAttribute('src')).toBe('/contents/m6')
})
