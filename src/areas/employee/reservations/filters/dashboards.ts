import { autorun, compareStructural, observable, runInAction } from 'mobx'
import type { CalendarChoice, CalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import { modalHelper } from '~/data/dialogs/modal-helper'
import type { FilterQuery, SavedCalendarFilter } from '~/data/reservations/people/saved-filter'
import { modalService } from '~/platform/dialogs'
import { createDomainEvents } from '~/platform/domain-events'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { change } from '~/platform/records'
import { latest } from '~/platform/requests/task'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { clearedChoice, conciergeDashboards } from './concierge-dashboards'
import { teamDashboards } from './team-dashboards'

export type Dashboards = ReturnType<typeof createDashboards>

/** The one store of this calendar's dashboards: its page and its bar share it, and a dialog's copy has its own. */
export function dashboardsOf(filters: CalendarFilters): Dashboards {
  const dashboards = known.get(filters) ?? createDashboards(filters)
  known.set(filters, dashboards)
  return dashboards
}

const known = new WeakMap<CalendarFilters, Dashboards>()

/** A dashboard has another name, or is gone: `dashboard` is null. */
const changes = createDomainEvents<{ id: string; dashboard: Partial<SavedCalendarFilter> | null }>()

/** What people have saved of their calendars. Opening one changes the filters in one step, once all of it is here. */
function createDashboards(filters: CalendarFilters) {
  const kind = filters.calendarSource === ReservationEnums.CalendarSource.Manager ? teamDashboards : conciergeDashboards
  const state = observable(
    {
      /** Where the calendar begins isn't settled yet. */
      isInitializing: true,
      isLoading: false,
      hasFailed: false,
      /** The ten that were changed last, and how many there are. */
      recent: [] as readonly SavedCalendarFilter[],
      totalDashboards: 0,
    },
    {},
    { deep: false },
  )
  const read = latest(async (queries: readonly FilterQuery[] | undefined) =>
    queries ? kind.readChoice(queries) : kind.readUsualChoice(),
  )
  const getRecent = latest(kind.getFilters)

  function getDashboardFilters(): void {
    getRecent({ maxResults: 10, sortBy: '-updatedAt' }).then(
      ({ items, size }) => change(state, { recent: items, totalDashboards: size }),
      // The menu still has what can be done with the open one.
      () => {},
    )
  }

  /** Null leads back to where people begin. Rejects when something can't be read: the calendar stays as it is. */
  async function show(saved: SavedCalendarFilter | null): Promise<void> {
    change(state, { isLoading: true, hasFailed: false })
    try {
      const choice = await read(saved?.queries)
      apply(choice, saved && { ...saved, queries: kind.generateFilterQueries({ ...filters, ...choice }) })
    } finally {
      change(state, { isLoading: false })
    }
  }

  function apply(choice: Partial<CalendarChoice>, dashboard: SavedCalendarFilter | null): void {
    runInAction(() => {
      Object.assign(filters, choice, { dashboard })
      state.isInitializing = false
    })
  }

  async function onDashboardChange(saved: SavedCalendarFilter | null): Promise<void> {
    await show(saved).catch(() => {
      notificationHelper.showError(
        saved
          ? t('EMPLOYEEAPP.CONCIERGE.ERRORS.DASHBOARD_NOT_OPENED', '<b>{{name}}</b> didn’t open. Please try again.', {
              name: escapeHtml(saved.name),
            })
          : reportsNotLoaded(),
      )
    })
  }

  /** What was on show last in this login, or else the last dashboard. When that is gone, people begin as the first time. */
  async function begin(): Promise<void> {
    const last = kind.lastChoice.read()
    if (!last) return loadLastDashboard()
    change(state, { isInitializing: true, hasFailed: false })
    try {
      const { queries, dashboard } = last
      const [saved, choice] = await Promise.all([findDashboard(dashboard?.id), read(queries)])
      if (dashboard && !saved) await show(null)
      else apply(choice, saved && dashboard && { ...saved, queries: dashboard.queries })
    } catch {
      change(state, { isInitializing: false, hasFailed: true })
    }
  }

  async function loadLastDashboard(): Promise<void> {
    const saved = await findDashboard(userPreferencesService.getPreference(kind.preference))
    try {
      await show(saved).catch(() => show(null))
    } catch {
      change(state, { isInitializing: false, hasFailed: true })
      notificationHelper.showError(reportsNotLoaded())
    }
  }

  const findDashboard = async (id: unknown): Promise<SavedCalendarFilter | null> =>
    typeof id === 'string' && id ? kind.getFilter(id).then(undefined, () => null) : null

  /** The next visit begins with it. */
  function remember(): void {
    const { dashboard, peopleType } = filters
    const isWholeTeam = kind === teamDashboards && peopleType === 'all'
    userPreferencesService.setPreference(kind.preference, dashboard?.id ?? null)
    kind.lastChoice.write({
      queries: isWholeTeam ? [] : kind.generateFilterQueries(filters),
      dashboard: dashboard && { id: dashboard.id, queries: dashboard.queries },
    })
  }

  let beginning: Promise<void> | undefined

  return {
    state,
    getDashboardFilters,
    onDashboardChange,
    findDashboards: (keywords: string, { start, limit }: { start: number; limit: number }) =>
      kind.getFilters({ start, limit, sortBy: '-updatedAt', ...(keywords && { keywords }) }),

    /** Brings back what was on show last, and from then on remembers what is. Answers how to stop. */
    begin(): () => void {
      beginning ??= begin()
      getDashboardFilters()
      return autorun(() => {
        if (!state.isInitializing && !state.hasFailed) remember()
      })
    },
    tryAgain: begin,

    /** Hears what was done with its dashboard in a dialog, or in the bar below one. */
    follow: () =>
      changes.subscribe(({ id, dashboard }) => {
        getDashboardFilters()
        if (filters.dashboard?.id !== id) return
        if (dashboard) change(filters, { dashboard: { ...filters.dashboard, ...dashboard } })
        else void onDashboardChange(null)
      }),

    /** Whether people have changed something since they opened or saved it. */
    get isDirty(): boolean {
      const { dashboard } = filters
      return dashboard !== null && !compareStructural(kind.generateFilterQueries(filters), dashboard.queries)
    },

    async createDashboardFilter(): Promise<void> {
      const name = await askForName(t('EMPLOYEEAPP.CONCIERGE.LABELS.NAME_DASHBOARD', 'Name this dashboard'), null)
      if (!name) return
      const queries = kind.generateFilterQueries(filters)
      // Whoever applied a dialog's copy before the answer would leave the new dashboard behind.
      change(state, { isLoading: true })
      try {
        const dashboard = await kind.createFilter({ name, queries })
        change(filters, { dashboard: dashboard && { ...dashboard, queries } })
        getDashboardFilters()
      } catch {
        notificationHelper.showError(
          t('EMPLOYEEAPP.CONCIERGE.ERRORS.DASHBOARD_NOT_SAVED', 'Error saving the dashboard filter'),
        )
      } finally {
        change(state, { isLoading: false })
      }
    },

    /** Saves what is on show into the open dashboard. */
    saveDashboard: () => updateDashboardFilter({ queries: kind.generateFilterQueries(filters) }),

    async renameDashboard(): Promise<void> {
      const title = t('EMPLOYEEAPP.CONCIERGE.LABELS.RENAME_DASHBOARD', 'Rename the dashboard')
      const name = await askForName(title, filters.dashboard?.name ?? null)
      if (name) await updateDashboardFilter({ name })
    },

    async deleteDashboard(): Promise<void> {
      const { dashboard } = filters
      if (!dashboard) return
      const isSure = await modalService.confirm({
        title: t('EMPLOYEEAPP.CONCIERGE.LABELS.DELETE_DASHBOARD', 'Delete the dashboard?'),
        content: t(
          'EMPLOYEEAPP.CONCIERGE.LABELS.DELETE_DASHBOARD_CONFIRM',
          '<b>{{dashboard}}</b> goes. The reservations stay.',
          { dashboard: escapeHtml(dashboard.name) },
        ),
        confirmLabel: t('COMMON.ACTIONS.DELETE', 'Delete'),
        isDestructive: true,
      })
      if (!isSure) return
      try {
        await kind.deleteFilter(dashboard.id)
        changes.fireEvent({ id: dashboard.id, dashboard: null })
      } catch {
        notificationHelper.showError(
          t('EMPLOYEEAPP.CONCIERGE.ERRORS.DASHBOARD_NOT_DELETED', 'Failed to delete the dashboard'),
        )
      }
    },

    /** Leads back to where people begin. The dashboard stays as it was saved. */
    async onClearClick(): Promise<void> {
      if (kind === conciergeDashboards) runInAction(() => Object.assign(filters, clearedChoice()))
      else await onDashboardChange(null)
    },
  }

  async function updateDashboardFilter(changed: Partial<Pick<SavedCalendarFilter, 'name' | 'queries'>>): Promise<void> {
    const { dashboard } = filters
    if (!dashboard) return
    try {
      await kind.patchFilter(dashboard.id, changed)
      changes.fireEvent({ id: dashboard.id, dashboard: changed })
    } catch {
      notificationHelper.showError(
        t('EMPLOYEEAPP.CONCIERGE.ERRORS.DASHBOARD_NOT_UPDATED', 'Error updating the dashboard filter'),
      )
    }
  }
}

const askForName = (title: string, name: string | null): Promise<string | undefined> =>
  modalHelper
    .openRenameModal({
      name,
      options: { title, placeholder: t('COMMON.LABELS.ENTER_NAME_HERE', 'Enter name here'), maxLength: 100 },
    })
    .catch(() => undefined)

const reportsNotLoaded = () => t('EMPLOYEEAPP.RESERVATIONS.ERRORS.REPORTS_NOT_LOADED', 'Error getting manager reports.')
