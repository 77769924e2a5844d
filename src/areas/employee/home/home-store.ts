import { observable } from 'mobx'
import type { Homepage, WidgetType } from '~/data/theme/homepage'
import { homepageHelper } from '~/data/theme/homepage-helper'
import { themeService } from '~/data/theme/theme-service'
import { type HomeColumn, buildColumns } from '~/parts/home-page/columns'
import { findTint } from '~/parts/home-page/home-tint'
import { whenCalm } from '~/platform/console-state'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { change } from '~/platform/records'
import { isNotFound } from '~/platform/requests/request-service'
import { askAgain, isLineBad } from '~/platform/session/ask-again'
import { t } from '~/platform/texts/texts'
import { isDeepEqual } from '~/platform/equality'
import { createFailureMessage } from '~/platform/toasts'
import { lastTint, rememberLook } from './home-look'

/** What was on show before people went elsewhere. */
let last: { userId: string | undefined; homepage: Homepage } | undefined

export type HomeStore = ReturnType<typeof createHomeStore>

/** The home page of the signed-in person. Whoever comes back finds it as it was, unless it is that of others. */
export function createHomeStore(isPreview = false) {
  const before = isPreview || last?.userId !== permissionHelper.getCurrentUserId() ? undefined : last?.homepage
  const home = observable(
    {
      /** As it was last loaded. */
      homepage: before,
      loadCount: 0,
      hasFailed: false,
      /** The server doesn't know home pages that can be set up. */
      isOlder: false,
      /** Later than the columns, so that it doesn't show at the top for a moment. */
      isFooterReady: false,
      tint: lastTint(),
      /** The dice have put these together. They hold until the page is loaded again. */
      shuffledColumns: undefined as HomeColumn[] | undefined,
      isShuffling: false,
      /** In degrees. */
      diceAngle: 0,

      get columns(): HomeColumn[] {
        return this.shuffledColumns ?? this.ownColumns
      },
      /** As the organisation has set them up. */
      get ownColumns(): HomeColumn[] {
        return this.homepage ? buildColumns(withoutClosedParts(this.homepage)) : []
      },
      get footer(): Homepage['footer'] {
        return this.homepage?.footer?.columns?.length ? this.homepage.footer : undefined
      },
    },
    undefined,
    { deep: false },
  )

  /** A dealt column is called like the page's own in its place, if there was one. */
  function nameLike(index: number, count: number): Pick<HomeColumn, 'name' | 'variations'> {
    const { name, variations } = home.ownColumns[index] ?? {}
    return { name: name || homepageHelper.getDefaultColName(count, index + 1), variations }
  }

  function show(homepage: Homepage): void {
    change(home, { homepage, loadCount: home.loadCount + 1, shuffledColumns: undefined })
    complete()
  }

  function complete(): void {
    void whenCalm().then(() => change(home, { isFooterReady: true }))
    void showTint()
  }

  async function showTint(): Promise<void> {
    change(home, { tint: await findTint(home.columns) })
    await whenCalm()
    rememberLook(home.tint)
  }

  const notRefreshed = createFailureMessage()
  /** Whoever asks for the page anew needs no answer to what they asked before. */
  let lastLoading = 0

  /** Never rejects. */
  async function load(mayStay = false): Promise<void> {
    const loading = ++lastLoading
    change(home, { hasFailed: false })
    notRefreshed.clear()
    // What the account has switched off isn't drawn even for a moment.
    const theme = themeService.getAccountTheme().catch(() => undefined)
    try {
      const mine = await themeService.getHomepageMe()
      await theme
      const usual = homepageHelper.getDefaultHomepageConfig()
      const homepage = mine?.layout.columns.length === 0 ? { ...mine, layout: usual.layout } : (mine ?? usual)
      if (!mayStay || !isDeepEqual(homepage, home.homepage)) show(homepage)
      last = { userId: permissionHelper.getCurrentUserId(), homepage }
    } catch (failure) {
      if (isNotFound(failure)) {
        change(home, { isOlder: true })
        show(homepageHelper.getDefaultHomepageConfig())
        return
      }
      if (home.homepage)
        notRefreshed.show(
          t(
            'EMPLOYEEAPP.HOME.MESSAGES.NOT_REFRESHED',
            'The home page couldn’t be refreshed. This is how it was before.',
          ),
        )
      else change(home, { hasFailed: true })
      if (isLineBad(failure))
        askAgain(failure, themeService.getHomepageMe, () => loading === lastLoading).then(
          () => load(mayStay),
          () => {},
        )
    }
  }

  return {
    home,

    /** What is on show already changes only if the organisation has changed it. */
    async open(): Promise<void> {
      if (home.homepage) {
        await nextPicture()
        complete()
      }
      await load(true)
    },
    /** The page on show stays until the new one is here, which reads everything again. */
    load: () => load(),

    /** Deals the widgets out to one, two or three new columns. */
    randomize(): void {
      const widgets = home.columns.flatMap((column) => column.widgets)
      change(home, { isShuffling: true })
      setTimeout(() => {
        const count = roll(3) + 1
        const primary = roll(count)
        const columns = Array.from({ length: count }, (_, index): HomeColumn => ({
          name: '',
          isPrimary: index === primary,
          widgets: [],
        }))
        for (const widget of widgets) columns[roll(count)]?.widgets.push(widget)
        const filled = columns.filter((column) => column.widgets.length > 0)
        const shuffledColumns = filled.map((column, index) => ({ ...column, ...nameLike(index, filled.length) }))
        const turns = (roll(10) + 1) * 360
        change(home, {
          shuffledColumns,
          isShuffling: false,
          diceAngle: turns + (endOfTurn[shuffledColumns.length] ?? 0),
        })
      }, 100)
    },
  }
}

/** When people see what has just been drawn. */
const nextPicture = () => new Promise<void>((resolve) => requestAnimationFrame(() => setTimeout(resolve)))

/** From 0 up to, but without, `count`. */
const roll = (count: number) => Math.floor(Math.random() * count)

/** Where the dice stop, by the number of columns. */
const endOfTurn: Record<number, number> = { 2: 105, 3: -126 }

/** Kinds of widgets that need a part of the app which the account may have switched off. */
const communications: ReadonlySet<WidgetType> = new Set([
  'RecentPosts',
  'QuickShare',
  'FeaturedPosts',
  'RecentFeeds',
  'UpcomingEvents',
  'Banner',
  'HeroBanner',
  'AudioDigest',
])
const reservations: ReadonlySet<WidgetType> = new Set(['UpcomingReservations', 'Map'])

function withoutClosedParts({ layout }: Homepage): Pick<Homepage, 'layout'> {
  const isOpen = (type: WidgetType) =>
    (permissionHelper.canAccessEaCommunications() || !communications.has(type)) &&
    (permissionHelper.canAccessEaReservations() || !reservations.has(type))
  return { layout: { ...layout, widgets: layout.widgets.filter(({ type }) => isOpen(type)) } }
}
