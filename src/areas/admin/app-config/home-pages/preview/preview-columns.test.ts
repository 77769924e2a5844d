import { expect, test } from 'vitest'
import { homepage } from '~instance/theme/homepage'
import { widget } from '~instance/theme/homepage-widget'
import { startEditing } from '../store/edited-homepage'
import { buildPreview, readIn } from './preview-columns'

test('the preview shows what is written in the chosen language, and else what people know', () => {
  const stored = homepage({
    locationId: 'harbour',
    widgets: [
      widget('Welcome', { message: 'Hello', variations: [{ languageKey: 'fr-CA', message: 'Salut' }] }),
      widget('AppLinks', {}, { name: 'Tools', de: 'Werkzeug' }),
    ],
  })
  const page = startEditing({
    ...stored,
    metadata: { columnCount: 1, widgetCount: 2, sublocationCount: 0 },
    menu: { maxPrimaryItems: 6 },
  })
  const [column] = buildPreview(readIn(page, 'fr-ca'), true, undefined)
  expect(column?.widgets).toMatchObject([{ config: { data: { message: 'Salut' } } }, { name: 'Tools' }])
})
