import type { Homepage, HomepageBrand, HomepageFooter, HomepageWidget, MediaReference } from '~/data/theme/homepage'
import { homepageHelper } from '~/data/theme/homepage-helper'
import { withoutEmptyShortcuts } from '~/parts/widget-forms/shortcuts'
import { isDeepEqual } from '~/platform/equality'
import { emptyGuid, generateGuid, isEmpty } from '~/platform/guids'
import { deepCopy } from '~/platform/records'

/** A home page with everything that its editor asks for: nothing below is missing, and each widget has an id. */
export interface EditedHomepage extends Omit<Homepage, 'brand' | 'layout' | 'footer'> {
  layout: { columns: Homepage['layout']['columns']; widgets: EditedWidget[] }
  /** Each logo stands under one name: its id, or the empty id, and the address of one that has just been uploaded. */
  brand: Omit<HomepageBrand, 'logo' | 'logoMobile'>
  /** Without columns there is none. */
  footer: HomepageFooter
}

export type EditedWidget = HomepageWidget & { id: string }

/** Versions of the same page. Whatever is the same widget in all of them has the same id. */
interface Versions {
  before: EditedHomepage
  after: EditedHomepage
}

/** Fills in what a page leaves open. It is stored without the ids of its widgets, so they come from those already known. */
export function startEditing(homepage: Homepage, known?: Versions): EditedHomepage {
  const { layout, brand, menu, footer, ...page } = deepCopy(homepage)
  const { logo, logoMobile, ...look } = brand ?? {}
  const columns = layout.columns.length > 0 ? layout.columns : [{ isPrimary: true }]
  const place = (widget: HomepageWidget) =>
    columns[widget.columnIndex] ? widget : { ...widget, columnIndex: findMainColumn(columns) }
  return {
    ...page,
    layout: { columns, widgets: withIds(layout.widgets.map(complete).map(place), known) },
    brand: {
      ...look,
      logoContentId: findLogo(look.logoContentId, logo),
      logoMobileContentId: findLogo(look.logoMobileContentId, logoMobile),
    },
    menu,
    footer: {
      ...footer,
      position: 'Undefined',
      textColor: footer?.textColor ?? '',
      backgroundColor: footer?.backgroundColor ?? '',
      hideInMobile: footer?.hideInMobile ?? true,
      columns: footer?.columns ?? [],
    },
  }
}

/** Whatever has no column of its own stands there. */
export const findMainColumn = (columns: Homepage['layout']['columns']): number =>
  Math.max(
    0,
    columns.findIndex(({ isPrimary }) => isPrimary),
  )

/** Under either name, as the employee app reads it. */
const findLogo = (id: string | undefined, logo: MediaReference | undefined) =>
  [id, logo?.contentId].find((one) => !isEmpty(one)) ?? emptyGuid()

function complete(widget: HomepageWidget): HomepageWidget {
  const hadBlocks = widget.type === 'HeroBanner' && (widget.config?.data?.blocks ?? []).length > 0
  homepageHelper.initWidgetConfig(widget)
  // Whoever reads the page again has to find the same one.
  if (widget.type === 'HeroBanner' && !hadBlocks)
    widget.config.data.blocks.forEach((block) => (block.id = firstBlockId))
  return widget
}

const firstBlockId = '00000000-0000-4000-8000-000000000001'

function withIds(widgets: HomepageWidget[], known?: Versions): EditedWidget[] {
  const [before = [], after = []] = [known?.before, known?.after].map((page) => page?.layout.widgets.map(toLook))
  const looks = widgets.map(toLook)
  const ids = new Map<Look, string>()
  const find = (others: readonly Look[], isSame: (one: Look, other: Look) => boolean) => {
    const free = others.filter(({ id = '' }) => ![...ids.values()].includes(id))
    for (const look of looks.filter((one) => !ids.has(one))) {
      const index = free.findIndex((other) => isSame(look, other))
      if (index >= 0) free.splice(index, 1).forEach(({ id = '' }) => ids.set(look, id))
    }
  }
  const isOfSameType = (one: Look, other: Look) => one.type === other.type
  const isEqual = (one: Look, other: Look) => isOfSameType(one, other) && isDeepEqual(one.content, other.content)
  find(before, isEqual)
  // What somebody has just added may have been stored without their having heard of it.
  find(after, isEqual)
  find(before, (one, other) => isOfSameType(one, other) && one.columnIndex === other.columnIndex)
  find(before, isOfSameType)
  return widgets.map((widget, index) => ({ ...widget, id: ids.get(looks[index]!) ?? generateGuid() }))
}

/** By what a widget is known that is stored without its id. */
type Look = ReturnType<typeof toLook>
const toLook = (widget: HomepageWidget) => ({
  id: widget.id,
  type: widget.type,
  columnIndex: widget.columnIndex,
  content: withoutPictures(widget),
})

const withoutPictures = (widget: HomepageWidget): unknown =>
  leaveOutPictures({ ...toSavedWidget(widget), id: undefined })

/** An uploaded picture gets another name when it is stored. */
export const leaveOutPictures = (record: object): object =>
  JSON.parse(
    JSON.stringify(record, (key, value: unknown) =>
      /^(mediaCollection|cover.*|logo.*(ContentId|WorkspaceUrl))$/.test(key) || value === null ? undefined : value,
    ),
  )

/** What is saved of a page, as it is sent. Only its widgets still have their ids, so that two versions can be compared. */
export type SavedParts = Pick<EditedHomepage, 'locationId' | 'brand' | 'menu' | 'layout' | 'footer'>

export const toSavedParts = ({ locationId, brand, menu, layout, footer }: EditedHomepage): SavedParts => ({
  locationId,
  brand: {
    primaryColor: brand.primaryColor ?? '',
    secondaryColor: brand.secondaryColor ?? '',
    logoSizeWeb: brand.logoSizeWeb || 100,
    logoSizeMobile: brand.logoSizeMobile || 100,
    ...(brand.logoWorkspaceUrl
      ? { logoWorkspaceUrl: brand.logoWorkspaceUrl }
      : { logoContentId: brand.logoContentId || emptyGuid() }),
    ...(brand.logoMobileWorkspaceUrl
      ? { logoMobileWorkspaceUrl: brand.logoMobileWorkspaceUrl }
      : { logoMobileContentId: brand.logoMobileContentId || emptyGuid() }),
  },
  menu,
  layout: {
    columns: layout.columns.map(withEnglish),
    widgets: layout.widgets.map(toSavedWidget),
  },
  footer,
})

function toSavedWidget<Widget extends HomepageWidget>(widget: Widget): Widget {
  const { id, type, name = '', columnIndex, variations } = withEnglish(widget)
  return { id, type, name, columnIndex, variations, config: toSentConfig(widget) } as Widget
}

/** Names are stored among their translations, too. */
function withEnglish<Named extends { name?: string; variations?: { languageKey: string; name?: string }[] }>(
  record: Named,
): Named {
  const { name, variations = [] } = record
  const others = variations.filter(({ languageKey, name: text }) => text && languageKey.toLowerCase() !== 'en')
  return { ...record, variations: name ? [{ languageKey: 'en', name }, ...others] : others }
}

/** Pictures go as references: their addresses are made anew each time that somebody reads them. */
function toSentConfig(edited: HomepageWidget): HomepageWidget['config'] {
  const widget = complete(withoutEmptyShortcuts(deepCopy(edited)))
  const config = homepageHelper.initWidgetConfigPatchPayload(widget)
  if (widget.type === 'HeroBanner') {
    const { data } = config as HomepageWidget<'HeroBanner'>['config']
    for (const block of data.blocks) {
      // The editor keeps a picture for people who come back to it.
      block.mediaCollection = block.contentType === 'Media' ? block.mediaCollection?.map(toReference) : []
      if (block.link === undefined) delete block.link
    }
  }
  if (widget.type === 'ConversationalAi') {
    const { data } = config as HomepageWidget<'ConversationalAi'>['config']
    data.mediaCollection = data.mediaCollection?.map(toReference)
  }
  return config
}

const toReference = ({ workspaceUrl, contentId }: MediaReference): MediaReference =>
  workspaceUrl ? { workspaceUrl } : { contentId }
