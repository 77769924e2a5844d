import type { BannerBlock } from '~/data/theme/homepage'
import { asAWhole, byField, byItem, type Change, type Clash, type Join, repeatChange } from '~/platform/changes'
import { generateGuid } from '~/platform/guids'
import { byLanguage } from '~/platform/texts/written-texts'
import type { EditedWidget, SavedParts } from './edited-homepage'

/** Takes over what somebody has changed about a page, each field by itself. `onClash` hears of what both have changed. */
export const joinPages = <Page extends SavedParts>(
  current: Page,
  change: Change<Page>,
  onClash?: (clash: Clash) => void,
): Page => repeatChange(current, change, joinParts as Join<Readonly<Page>>, onClash)

/** The same where people have been asked: whatever both have changed is as in `winner`. */
export function joinAsDecided(
  { theirs, before, mine }: Record<'theirs' | 'before' | 'mine', SavedParts>,
  winner: 'theirs' | 'mine',
  clashes: readonly Clash[],
): SavedParts {
  return winner === 'mine'
    ? joinPages(theirs, { before, after: bringBack(mine, clashes) })
    : joinPages(mine, { before, after: bringBack(theirs, clashes) })
}

/** A widget that the other one has deleted stands there as a new one. */
function bringBack(page: SavedParts, clashes: readonly Clash[]): SavedParts {
  const gone = clashes
    .filter(({ path, theirs, mine }) => path.length === 3 && (!theirs || !mine))
    .map(({ path }) => path[2])
  const widgets = page.layout.widgets.map((one) => (gone.includes(one.id) ? { ...one, id: generateGuid() } : one))
  return { ...page, layout: { ...page.layout, widgets } }
}

/** Without ids, what stands in the same place is the same, as long as there are as many. */
const byPosition =
  <Item>(join: Join<Item>): Join<readonly Item[]> =>
  (sides, onClash) => {
    const { theirs = [], before = [], mine = [] } = sides
    if (theirs.length !== mine.length || before.length !== mine.length) return asAWhole(sides, onClash)
    return mine.map((item, index) => {
      const place = { theirs: theirs[index], before: before[index], mine: item }
      const note = (clash: Clash) => onClash({ ...clash, path: [String(index), ...clash.path] })
      return join(place, note) ?? item
    })
  }

/** All kinds of widgets are joined alike, which the types of their settings can't say. */
const eachField = <Model>(fields: Record<string, unknown>): Join<Model> =>
  byField(fields as Parameters<typeof byField<Model>>[0])

const joinWidget = eachField<EditedWidget>({
  variations: byLanguage,
  config: eachField({
    data: eachField({
      variations: byLanguage,
      blocks: byItem<BannerBlock>(({ id = '' }) => id, eachField({ variations: byLanguage })),
    }),
    display: eachField({ placement: byField() }),
  }),
})

type Layout = SavedParts['layout']

const joinColumns = byField<Layout>({
  columns: byPosition(eachField({ variations: byLanguage })),
  widgets: byItem(({ id }) => id, joinWidget),
})

/** A widget says by its column's position where it stands. So, once there are more columns or fewer, all belongs together. */
const joinLayout: Join<Layout> = (sides, onClash) => {
  const counts = new Set([sides.theirs, sides.before, sides.mine].map((layout) => layout?.columns.length))
  return (counts.size === 1 ? joinColumns : asAWhole)(sides, onClash)
}

const joinParts = byField<SavedParts>({
  brand: byField(),
  menu: byField(),
  layout: joinLayout,
  footer: byField<SavedParts['footer']>({
    columns: byPosition(eachField({ variations: byLanguage })),
  }),
})
