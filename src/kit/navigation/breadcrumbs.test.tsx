import { render, screen } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { HalcyraTranslationsProvider } from '~/kit/translations'
import { type Breadcrumb, Breadcrumbs } from './breadcrumbs'

const draw = (items: Breadcrumb[], isDesk: boolean) => {
  vi.spyOn(window, 'matchMedia').mockReturnValue(
    Object.assign(new EventTarget(), { matches: isDesk }) as unknown as MediaQueryList,
  )
  const { container } = render(<Breadcrumbs items={items} />, { wrapper: HalcyraTranslationsProvider })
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
