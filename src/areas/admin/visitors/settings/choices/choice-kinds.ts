/*
 * Gathers what differs between visitor types and visit purposes: the requests, the test for
 * built-in ones and the words. The table and the dialog pick an entry by category and then run the
 * same code for both, so each entry needs the same members with matching meanings. The limit at
 * the end holds for either list and is checked by the table before it adds or enables a choice.
 */
import { eaVisitorsTypesHelper } from '~/data/visitors/ea-visitors-types-helper'
import { visitorSettingsClient } from '~/data/visitors/visitor-settings-client'
import { t } from '~/platform/texts/texts'

/**
 * These are the very keys of `choiceKinds`, so a category can index it without a check. They are
 * not what the address says: there the purposes are called `purposes`, and the types have no
 * value.
 */
export type ChoiceCategory = 'Type' | 'Purpose'

/** Two lists of the same build: as what visitors come, and what for. */
export const choiceKinds = {
  Type: {
    read: visitorSettingsClient.getVisitorTypes,
    create: visitorSettingsClient.createVisitorType,
    patch: visitorSettingsClient.patchVisitorType,
    remove: visitorSettingsClient.deleteVisitorType,
    isBuiltIn: eaVisitorsTypesHelper.isReservedVisitorType,
    // A function, so that the words are looked up when a component draws and not once when the
    // module loads. The 30 in `tooMany` is written out in the text and doesn't follow
    // `mostEnabled`; both have to change together, here and for the purposes.
    getTexts: () => ({
      list: t('VISITORS.TYPES.LIST', 'Visitor types'),
      column: t('VISITORS.TYPES.COLUMN', 'Visitor Type'),
      add: t('VISITORS.TYPES.ADD', 'Add visitor type'),
      failed: t('VISITORS.TYPES.FAILED', 'Error getting visitor types'),
      tooMany: t('VISITORS.TYPES.TOO_MANY', 'You may only have up to 30 visitor types enabled at one time.'),
      lastOne: t('VISITORS.TYPES.LAST_ONE', 'You must have at least one visitor type enabled.'),
      confirmDisable: t(
        'VISITORS.TYPES.CONFIRM_DISABLE',
        'By disabling this visitor type you will not be able to assign it to a new or existing visitor. Existing visitors and checkpoints associated with this type will not be affected. Do you want to proceed?',
      ),
      confirmDelete: t(
        'VISITORS.TYPES.CONFIRM_DELETE',
        'By deleting this visitor type you will not be able to assign a new visitor with this type. Existing visitors with this type will not be affected. Do you want to proceed?',
      ),
    }),
  },
  Purpose: {
    read: visitorSettingsClient.getVisitorPurposes,
    create: visitorSettingsClient.createVisitorPurpose,
    patch: visitorSettingsClient.patchVisitorPurpose,
    remove: visitorSettingsClient.deleteVisitorPurpose,
    isBuiltIn: eaVisitorsTypesHelper.isReservedVisitorPurpose,
    // The same members as for the types, with one difference in what is said: the question before
    // disabling mentions no checkpoints.
    getTexts: () => ({
      list: t('VISITORS.PURPOSES.LIST', 'Purposes'),
      column: t('VISITORS.PURPOSES.COLUMN', 'Visit Purpose'),
      add: t('VISITORS.PURPOSES.ADD', 'Add purpose'),
      failed: t('VISITORS.PURPOSES.FAILED', 'Error getting visitor purposes'),
      tooMany: t('VISITORS.PURPOSES.TOO_MANY', 'You may only have up to 30 visitor purposes enabled at one time.'),
      lastOne: t('VISITORS.PURPOSES.LAST_ONE', 'You must have at least one visitor purpose enabled.'),
      confirmDisable: t(
        'VISITORS.PURPOSES.CONFIRM_DISABLE',
        'By disabling this visitor purpose you will not be able to assign it to a new or existing visitor. Existing visitors associated with this purpose will not be affected. Do you want to proceed?',
      ),
      confirmDelete: t(
        'VISITORS.PURPOSES.CONFIRM_DELETE',
        'By deleting this visitor purpose you will not be able to assign a new visitor with this purpose. Existing visitors with this purpose will not be affected. Do you want to proceed?',
      ),
    }),
  },
} as const

/** So many can be offered at once. */
export const mostEnabled = 30
