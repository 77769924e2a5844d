import { cleanup, screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { drawWithTexts } from '~/testing/texts'
import { MediaCard, type MediaCardProps } from './media-card'

const all = {
  title: 'Kiln',
  subtitle: 'Hot',
  subtitleTwo: 'Mill Yard',
  footerText: 'Hannah',
  imageURL: '/kiln.png',
  footerImageURL: '/hannah.png',
}

test('a card says what matters about its kind, and a small one only two things', () => {
  const cards: [MediaCardProps, string[]][] = [
    [{ type: 'page' }, ['Kiln', 'Hannah']],
    [{ type: 'simplePost' }, ['Hot', 'Hannah']],
    [{ type: 'event' }, ['Kiln', 'Hot', 'Mill Yard', 'Hannah']],
    [{ type: 'event', size: 'small' }, ['Kiln', 'Mill Yard']],
    [{ type: 'user' }, ['Kiln', 'Hot', 'Mill Yard']],
    [{ type: 'praise', praiseType: 'ThankYou' }, ['Thank you!', 'Kiln', 'Hannah']],
    [{ type: 'praise' }, []],
    [{ type: 'reservation', day: 14, month: 'May' }, ['May 14', 'Kiln', 'Hot', 'Mill Yard', 'Hannah']],
    [{ type: 'somewhere else' }, ['Kiln', 'Hannah']],
  ]
  for (const [kind, lines] of cards) {
    const { container } = drawWithTexts(<MediaCard {...all} {...kind} />)
    expect({ ...kind, says: container.textContent }).toEqual({ ...kind, says: lines.join('') })
    expect(screen.queryByRole('link')).toBeNull()
    cleanup()
  }
})

test('with an address it leads there, beside the page', () => {
  drawWithTexts(<MediaCard type="page" title="Kiln" href="#!/browse/page/1" />)
  expect(screen.getByRole<HTMLAnchorElement>('link', { name: 'Kiln' }).target).toBe('_blank')
})
