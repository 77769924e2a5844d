/*
 * Lists how one type of place looks on the level being edited, the default first and then the
 * kinds with settings, and lets people add, edit, revert or remove them. The level comes in three
 * forms: `theme` is what holds, `own` what this level says itself, `below` what it builds on.
 * Cards show the first, the dialog edits the second, and the third tells what would be left
 * without it. Nothing is changed in place: after a save the parent's `reload` is called.
 */
import { Plus } from 'lucide-react'
import { getSubTypesList } from '~/data/maps/place-kinds'
import { type ResourceKind, type ResourceTheme, themeHelper } from '~/data/maps/theme-helper'
import { Button } from '~/kit/buttons/button'
import { PageSection } from '~/kit/layout/page-parts'
import { modalService } from '~/platform/dialogs'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { MapResourceThemeWidget } from './resource-theme-widget'
import { colorsOf } from './status-colors'
import * as styles from './theme.css'
import type { LevelProps } from './theme-panel'

interface Props extends LevelProps {
  type: ResourceKind
}

type Action = 'edit' | 'delete' | 'revert'

/** How the places of one type look: all of them, and the kinds that differ. */
export function ResourceThemes({ type, level, layerSettingId, reload }: Props) {
  const { theme, below, own } = level
  const shown = themeHelper.toResourceThemes(theme[type], type)
  const [ownThemes, belowThemes] = [own[type], below[type]].map((group) => themeHelper.toResourceThemes(group, type))
  const isDefault = ({ subType }: ResourceTheme) => subType === 'default'
  const others = shown.filter((one) => !isDefault(one)).toSorted((one, other) => compare(one.subType, other.subType))
  // There is a default card even if nothing has been set for the type.
  const defaultResource = shown.find(isDefault) ?? { type, subType: 'default', name: '' }
  // Kinds that can still be added. Theme keys are in lower case, so the list's values are lowered
  // before comparing. Once none is left, the add button goes.
  const subTypes = getSubTypesList(type).filter(
    ({ value }) => !others.some(({ subType }) => subType === value.toLowerCase()),
  )
  const findBelow = ({ subType }: ResourceTheme) => belowThemes?.find((one) => one.subType === subType)

  /** What holds for a kind that says nothing itself on this level. */
  function inheritedBy(resource: ResourceTheme): ResourceTheme {
    // On a layer that gives training rooms `#112233` while the account has `#f3dcbc`, this finds
    // `#f3dcbc`. Other gaps are then filled from the type's default as it holds on this level. The
    // default itself isn't filled from there, or its own settings would count as inherited.
    const fromBelow = findBelow(resource) ?? { type, subType: resource.subType, name: resource.name }
    return isDefault(resource) ? fromBelow : themeHelper.fillIn(fromBelow, defaultResource)
  }
  const openDialog = async (resource: ResourceTheme, isNew: boolean) => {
    const { subType, name } = resource
    // For editing, the model is what this level says itself, or a bare one if it says nothing.
    // Inherited values go into `options` instead, which keeps them apart from the settings that
    // belong to the level.
    const isSaved = await modalService.ask({
      component: 'mapEditThemeModal',
      resolve: {
        ...(isNew
          ? { addModel: { type, subTypes } }
          : { editModel: ownThemes?.find((one) => one.subType === subType) ?? { type, subType, name } }),
        options: { defaultResource: inheritedBy(resource), globalStatusColors: colorsOf(theme), layerSettingId },
      },
    })
    if (isSaved) reload()
  }

  async function onItemEvent(key: Action, resource: ResourceTheme): Promise<void> {
    if (key === 'edit') return openDialog(resource, false)
    const texts = describeAction(key, resource, layerSettingId)
    const isSure = await modalService.confirm(texts)
    if (!isSure) return
    try {
      const { subType, name } = resource
      // A resource with nothing but its identity has no settings, so saving its properties clears
      // what this level says about it. Removing and reverting are the same request and differ in
      // their texts.
      await themeHelper.saveTheme(themeHelper.getThemeProperties({ type, subType, name }), layerSettingId)
      notificationHelper.showSuccess(texts.done)
      reload()
    } catch {
      notificationHelper.showError()
    }
  }
  return (
    <PageSection
      title={titles[type]()}
      action={
        subTypes.length > 0 && (
          <Button
            category="secondary"
            size="small"
            icon={Plus}
            aria-label={addLabels[type]()}
            onClick={() => void openDialog({ ...defaultResource, subType: '' }, true)}
          >
            {t('COMMON.ACTIONS.ADD', 'Add')}
          </Button>
        )
      }
    >
      <ul className={styles.cards}>
        {[defaultResource, ...others].map((resource) => (
          <MapResourceThemeWidget
            key={resource.subType}
            resource={resource}
            defaultResource={defaultResource}
            layerSettingId={layerSettingId}
            // What the level below knows too can't be removed here, only what this level says about it.
            isRemovable={!isDefault(resource) && !findBelow(resource)}
            onEdit={() => void onItemEvent('edit', resource)}
            onDelete={() => void onItemEvent('delete', resource)}
            onRevert={() => void onItemEvent('revert', resource)}
          />
        ))}
      </ul>
    </PageSection>
  )
}

/**
 * Ignores case and accents. An `Intl.Collator` hands out `compare` already bound, so it can be
 * used on its own.
 */
const compare = new Intl.Collator('en', { sensitivity: 'base' }).compare

/**
 * Functions, so that a text is looked up when it is drawn and not when the module loads.
 */
const titles: Readonly<Record<ResourceKind, () => string>> = {
  room: () => t('MAPS.THEME.ROOMS', 'Rooms'),
  space: () => t('MAPS.THEME.SPACES', 'Desks and other spaces'),
  poi: () => t('MAPS.THEME.POIS', 'Points of interest'),
}
const addLabels: Readonly<Record<ResourceKind, () => string>> = {
  room: () => t('MAPS.THEME.ADD_ROOM', 'Add Room Theme'),
  space: () => t('MAPS.THEME.ADD_SPACE', 'Add Space Theme'),
  poi: () => t('MAPS.THEME.ADD_POI', 'Add POI Theme'),
}

/** As messages speak of it. */
export function nameOfTheme({ type, subType, name }: ResourceTheme): string {
  if (subType !== 'default') return name
  if (type === 'room') return t('MAPS.THEME.DEFAULT_ROOM', 'default room')
  if (type === 'space') return t('MAPS.THEME.DEFAULT_SPACE', 'default space')
  return t('MAPS.THEME.DEFAULT_POI', 'default poi')
}

function describeAction(key: Action, resource: ResourceTheme, layerSettingId: string | undefined) {
  // `done` goes along with the texts of the question, but is shown after the save has worked.
  const name = escapeHtml(nameOfTheme(resource))
  if (key === 'delete')
    return {
      title: t('MAPS.THEME.REMOVE_TITLE', 'Remove {{name}}?', { name: nameOfTheme(resource) }),
      content: t('MAPS.THEME.REMOVE_TEXT', 'You are about to remove the {{name}} theme. You can’t undo this action.', {
        name,
      }),
      confirmLabel: t('COMMON.ACTIONS.REMOVE', 'Remove'),
      isDestructive: true,
      done: t('MAPS.THEME.REMOVED', 'The {{name}} theme has been removed.', { name }),
    }
  const shared = {
    confirmLabel: t('MAPS.THEME.REVERT', 'Revert'),
    done: t('MAPS.THEME.REVERTED', 'Your changes to the {{name}} have been successfully reverted.', { name }),
  }
  // With a layer, what comes back are the account's settings, called global here. Without one it
  // is the defaults.
  return layerSettingId
    ? {
        ...shared,
        title: t('MAPS.THEME.REVERT_TO_GLOBAL_TITLE', 'Revert to global?'),
        content: t(
          'MAPS.THEME.REVERT_ONE_TO_GLOBAL',
          'You are about to revert {{name}} to the global settings. You can’t undo this action.',
          { name },
        ),
      }
    : {
        ...shared,
        title: t('MAPS.THEME.REVERT_TO_DEFAULT_TITLE', 'Revert to default?'),
        content: t(
          'MAPS.THEME.REVERT_ONE_TO_DEFAULT',
          'You are about to revert {{name}} to the default settings. You can’t undo this action.',
          { name },
        ),
      }
}
