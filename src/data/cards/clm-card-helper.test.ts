import { expect, it, vi } from 'vitest'
import { isPanel, type CardPanel } from './card'
import { clmCardHelper } from './clm-card-helper'

const lay = (files: Record<string, unknown>) =>
  vi.stubGlobal('fetch', async (address: string) => {
    const name = address.split('/').at(-1) ?? ''
    return name in files ? Response.json(files[name]) : new Response('', { status: 404 })
  })

const input = (name: string, panel?: string) => ({ name, type: 'textbox', panel })

it('arranges the form in its panels, whatever order they come in', async () => {
  lay({
    'schema.json': {
      inputs: [input('dish', 'lost'), input('font', 'fonts'), input('colour', 'look'), 'no input', input('title')],
      panels: [
        { key: 'fonts', label: 'Fonts', parent: 'look' },
        { key: 'look', label: 'Look' },
        { key: 'one', parent: 'other' },
        { key: 'other', parent: 'one' },
      ],
    },
  })
  const { panels, schema } = await clmCardHelper.readSchema('https://cards.example/menu/')
  const outline = ({ label = '', inputs }: CardPanel): unknown => [
    label,
    ...inputs.map((entry) => (isPanel(entry) ? outline(entry) : entry.name)),
  ]
  expect(panels.map(outline)).toEqual([
    ['', 'dish', 'title'],
    ['Look', 'colour', ['Fonts', 'font']],
    ['', ['']],
  ])
  expect(schema.inputs.map(({ name }) => name)).toEqual(['dish', 'font', 'colour', 'title'])
})

it('does without a manifest, but not without a model', async () => {
  lay({})
  await expect(clmCardHelper.readManifest('https://cards.example/menu/')).resolves.toBeUndefined()
  await expect(clmCardHelper.readModel('https://cards.example/menu/')).rejects.toThrow('model.json')
})
