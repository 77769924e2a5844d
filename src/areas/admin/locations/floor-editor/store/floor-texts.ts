import type { Confirmation } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'

/** What people are told when a part of the floor couldn't be read. */
export function describeFailure(part: 'floor' | 'pois' | 'zones' | 'path', hasLayers: boolean): string {
  if (part === 'pois') return t('MAPS.ERRORS.POIS', 'Error getting the Point of Interests for the floor.')
  if (part === 'path') return t('MAPS.ERRORS.PATH', 'Error getting the path for the floor layer.')
  if (part === 'zones') {
    return hasLayers
      ? t('MAPS.ERRORS.LAYER_ZONES', 'Error getting the zones for the floor layer.')
      : t('MAPS.ERRORS.ZONES', 'Error getting the zones for the floor.')
  }
  return hasLayers
    ? t('MAPS.ERRORS.LAYERS', 'Error loading the floor layers.')
    : t('MAPS.ERRORS.FLOOR', 'Error getting the floor.')
}

export const describeInvalidNames = (): string =>
  t('MAPS.EDITOR.NAMES_NEEDED', 'Every place needs a name, and every zone one of its own. Then you can save.')

export const describePictureAhead = (): string =>
  t(
    'MAPS.EDITOR.PICTURE_AHEAD',
    'The new drawing is saved already, but not yet where things lie on it. Please save once more.',
  )

export const describeReplacedDrawing = (): string =>
  t(
    'MAPS.EDITOR.REPLACED_MEANWHILE',
    'Somebody else has put in a drawing of another shape. Look whether your changes lie where they belong, then save again.',
  )

/** Before another layer comes, which can't have the changes of this one. */
export const describeLayerQuestion = (canBeSaved: boolean): Confirmation => ({
  title: t('MAPS.EDITOR.UNSAVED_CHANGES', 'Unsaved Changes'),
  ...(canBeSaved
    ? {
        content: t(
          'MAPS.EDITOR.SAVE_BEFORE_LAYER',
          'You have unsaved changes. Save or discard your changes before navigating to a new layer.',
        ),
        confirmLabel: t('COMMON.ACTIONS.SAVE', 'Save'),
      }
    : {
        content: t(
          'MAPS.EDITOR.LOSE_BEFORE_LAYER',
          'You have some unsaved changes. Do you wish to proceed and lose your changes?',
        ),
        confirmLabel: t('COMMON.ACTIONS.DISCARD', 'Discard'),
        isDestructive: true,
      }),
})

/** Before places go for good, and zones that people book. */
export const describeRemoval = (places: number, zones: number): Confirmation => {
  const count = places + zones
  return {
    title: places
      ? t('MAPS.EDITOR.REMOVE_PLACES', 'Remove {{count | one: # place | other: # places}}?', { count })
      : t('MAPS.EDITOR.REMOVE_ZONES', 'Remove {{count | one: # zone | other: # zones}}?', { count }),
    content: t(
      'MAPS.EDITOR.RESERVATIONS_GO',
      '{{count | one: Its | other: Their}} coming reservations are canceled, too.',
      { count },
    ),
    confirmLabel: t('COMMON.ACTIONS.REMOVE', 'Remove'),
    isDestructive: true,
  }
}

/** Before much that somebody has drawn is dropped. */
export const describeDiscard = (changes: number): Confirmation => ({
  title: t('MAPS.EDITOR.DISCARD_CHANGES', 'Discard {{count | one: # change | other: # changes}}?', { count: changes }),
  content: t('MAPS.EDITOR.DISCARD_FOR_GOOD', 'What you have drawn since you last saved is lost.'),
  confirmLabel: t('COMMON.ACTIONS.DISCARD', 'Discard'),
  isDestructive: true,
})

/** Before the ways come. */
export const describePoiQuestion = (): string =>
  t(
    'MAPS.EDITOR.POIS_NOT_APPLIED',
    'The changes on the resources have not been applied. Do you want to apply or discard the changes? Once they are applied, everybody sees them.',
  )
