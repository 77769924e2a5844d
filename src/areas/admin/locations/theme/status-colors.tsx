/*
 * Edits the colours for the states of a place on one level, and saves while people pick. A pick
 * shows at once from `picked`, which goes before what the level says, and `wishes` sends it. Once
 * it has settled, a message tells how it went, and a kept one makes the parent reload. Reverting
 * asks first and saves the four colours in one request. The helpers for labels and for reading
 * colours out of a theme serve the cards and dialogs of the page too.
 */
import { RotateCcw } from 'lucide-react'
import { useState } from 'react'
import { type StatusName, statusNames, themeHelper, type ThemeLevel } from '~/data/maps/theme-helper'
import { Button } from '~/kit/buttons/button'
import { ColorField } from '~/kit/fields/color-field'
import { PageSection } from '~/kit/layout/page-parts'
import { modalService } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { createWishes } from '~/platform/wishes'
import * as styles from './theme.css'
import type { LevelProps } from './theme-panel'

type Colors = Partial<Record<string, string>>

/** By which colour people see whether a place is free. */
export function StatusColors({ level, layerSettingId, reload }: LevelProps) {
  /** What people have picked here, until the level says the same. */
  const [picked, setPicked] = useState<Colors>({})
  // Made once, as the changes under way belong to it and a new one on each draw would lose them.
  // `show` works from `before`, because it keeps what the first draw closed over.
  const [wishes] = useState(() =>
    createWishes<string>({
      show: (name, color) => setPicked((before) => ({ ...before, [name]: color })),
      settled(_, isKept) {
        if (!isKept) return notificationHelper.showError()
        tellSaved()
        reload()
      },
    }),
  )
  const below = colorsOf(level.below)
  const current = colorsOf(level.theme)
  // An empty pick means taken away and has to be told from no pick at all, hence `in`. With
  // `#b0762b` below, an empty pick shows `#b0762b`; without a pick the level's current colour
  // shows.
  const colorOf = (name: StatusName) => (name in picked ? picked[name] || below[name] : current[name]) ?? ''
  const isRevertible = statusNames.some((name) => colorOf(name) !== below[name])

  // A dragged colour changes many times a second: one change goes at a time, and the last one last.
  const onStatusColorChange = (name: StatusName, value: string) =>
    void wishes
      .wish(name, {
        had: picked[name] ?? colorsOf(level.own)[name] ?? '',
        wanted: value,
        // An empty colour goes as null, which takes the setting away. `had` is likewise what this
        // level says itself and not what it inherits, so going back after a failure doesn't turn
        // an inherited colour into a pick.
        send: (color) => themeHelper.saveTheme([{ key: `status.${name}.color`, value: color || null }], layerSettingId),
      })
      .catch(() => {})

  async function statusColorMenuClick(): Promise<void> {
    const isSure = await modalService.confirm(describeRevert(layerSettingId))
    if (!isSure) return
    // On a layer, null takes its colours away and the account's show through. For the account
    // itself the colours below are written out, with null where there is none.
    const colors = statusNames.map((name) => ({
      key: `status.${name}.color`,
      value: layerSettingId ? null : (below[name] ?? null),
    }))
    try {
      await themeHelper.saveTheme(colors, layerSettingId)
    } catch {
      notificationHelper.showError()
      return
    }
    // Empty picks show the colours below at once, before the reload is through. This waits for the
    // save, so a failed one leaves the picks as they were.
    setPicked(Object.fromEntries(statusNames.map((name) => [name, ''])))
    reload()
    notificationHelper.showSuccess(
      layerSettingId
        ? t(
            'MAPS.THEME.STATUS_REVERTED_GLOBAL',
            'Your changes to the status colors have been successfully reverted to global settings.',
          )
        : t('MAPS.THEME.STATUS_REVERTED', 'Your changes to the status colors have been successfully reverted.'),
    )
  }
  return (
    <PageSection
      title={t('MAPS.THEME.STATUS_COLORS', 'Status colors')}
      action={
        isRevertible && (
          <Button category="blind" size="small" icon={RotateCcw} onClick={() => void statusColorMenuClick()}>
            {revertLabel(layerSettingId)}
          </Button>
        )
      }
    >
      <div className={styles.statuses}>
        {statusNames.map((name) => (
          <ColorField
            key={name}
            label={getStatusLabel(name)}
            value={themeHelper.convertToHex(colorOf(name))}
            clearable={colorOf(name) !== below[name]}
            onChange={(color) => onStatusColorChange(name, color)}
          />
        ))}
      </div>
    </PageSection>
  )
}

export const getStatusLabel = (name: StatusName): string => statusLabels[name]()

const statusLabels: Readonly<Record<StatusName, () => string>> = {
  available: () => t('MAPS.THEME.AVAILABLE', 'Available'),
  unavailable: () => t('MAPS.THEME.UNAVAILABLE', 'Unavailable'),
  checkin: () => t('MAPS.THEME.CHECK_IN', 'Check-in'),
  inactive: () => t('MAPS.THEME.INACTIVE', 'Inactive'),
}

export const revertLabel = (layerSettingId: string | undefined): string =>
  layerSettingId
    ? t('MAPS.THEME.REVERT_TO_GLOBAL', 'Revert to global')
    : t('MAPS.THEME.REVERT_TO_DEFAULT', 'Revert to default')

/** The colours that a theme has for all kinds of places. */
export const colorsOf = ({ status }: Partial<ThemeLevel['theme']> | ThemeLevel['own']): Colors => {
  // Status colours belong to no single type, so they go in as the default of a group made up for
  // it, and just `statusColors` is read from the result.
  const [all] = themeHelper.toResourceThemes({ default: { status } }, 'room')
  return all?.statusColors ?? {}
}

const describeRevert = (layerSettingId: string | undefined) =>
  layerSettingId
    ? {
        title: t('MAPS.THEME.REVERT_TO_GLOBAL_TITLE', 'Revert to global?'),
        content: t(
          'MAPS.THEME.REVERT_STATUS_TO_GLOBAL',
          'You are about to revert the status colors to the global settings. You can’t undo this action.',
        ),
        confirmLabel: t('MAPS.THEME.REVERT', 'Revert'),
      }
    : {
        title: t('MAPS.THEME.REVERT_TO_DEFAULT_TITLE', 'Revert to default?'),
        content: t(
          'MAPS.THEME.REVERT_STATUS_TO_DEFAULT',
          'You are about to revert the status colors to the default settings. You can’t undo this action.',
        ),
        confirmLabel: t('MAPS.THEME.REVERT', 'Revert'),
      }

/**
 * Outside the component, so that it is still known after a new draw.
 */
let lastToast: ReturnType<typeof notificationHelper.showSuccess> | undefined

/** Once for a row of changes, not once for each. */
function tellSaved(): void {
  lastToast?.api.close()
  lastToast = notificationHelper.showSuccess(
    t('MAPS.THEME.STATUS_SAVED', 'Your changes to the status color have been successfully saved.'),
  )
}
