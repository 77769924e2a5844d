import { screen } from '@testing-library/react'
import { expect, test } from 'vitest'
import { pretendDesk } from '~/testing/desk'
import { drawWithTexts } from '~/testing/texts'
import { type Breadcrumb, Breadcrumbs } from './breadcrumbs'

const draw = (items: Breadcrumb[], isDesk: boolean) => {
  pretendDesk(isDesk)
  const { container } = drawWithTexts(<Breadcrumbs items={items} />)
  return container.textContent
}

test('a desk shows the whole way, a phone only the step above', () => {
  const way = [{ name: 'Region', href: '#!/r' }, { name: 'Campus', href: '#!/c' }, { name: 'Zone' }, { name: 'Page' }]
  expect(draw(way, true)).toBe('RegionCampusZonePage')
  expect(screen.getAllByRole('link')).toHaveLength(2)
  expect(screen.getByText('Page').getAttribute('aria-current')).toBe('page')
  expect(draw(way, false)).toBe('Campus')
  expect(draw([{ name: 'Pellandry' }], false)).toBe('')
})
