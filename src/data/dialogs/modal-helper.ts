/*
 * Gives screens typed functions for opening dialogs, each of which fixes the component, its size
 * and the shape of `resolve`, so that callers bring only their data. The types are looked up in
 * `Dialogs` by the dialog's name, so a change there surfaces here as a type error. Most functions
 * pass on the promise of `modalService.openCustom` untouched. Opening a profile asks for
 * permissions first, and creating a passport or a card turns the dialog's answer into what the
 * caller gets.
 */
import type { Passport } from '~/data/passports/passport'
import { type DialogName, type Dialogs, modalService } from '~/platform/dialogs'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { isRecord } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

type Resolve<Name extends DialogName> = Dialogs[Name]['resolve']
/**
 * For dialogs that take their data without a `model` around it, such as `networkPickerModal`, this
 * is `never`. Their functions use `Resolve` and pass it on whole.
 */
type Model<Name extends DialogName> = Resolve<Name> extends { model: infer Given } ? Given : never

/**
 * The dialogs that screens of several areas open. Their promises resolve when people confirm, and reject without a reason
 * when they don't. Pickers write the choice into the record that they are given.
 */
export const modalHelper = {
  /** Null, with a toast, for people who may not see such a profile. */
  openProfileModal(model: Model<'profileModal'>): Promise<unknown> | null {
    if (mayOpenProfile(model))
      return modalService.openCustom({ component: 'profileModal', size: 'profile', resolve: { model } })
    notificationHelper.showWarning(
      t('PROFILE.ERRORS.NO_PERMISSION', 'Current user does not have permission to view the {{type}} profile', {
        type: model.type,
      }),
    )
    // This is a plain null and not a rejected promise, so callers have to check for it before they
    // chain anything.
    return null
  },

  /** Resolves with the new passport. When it can't be made, people are told. */
  async openCreatePassportModal(
    category: string | readonly string[],
    supportedType?: string | readonly string[],
  ): Promise<Passport> {
    // `flat` accepts one value or a list: "publishing" becomes ["publishing"], and a list keeps
    // its entries. An empty or missing `supportedType` leaves the key out altogether.
    const model = {
      categories: [category].flat(),
      application: null,
      ...(supportedType?.length && { supportedTypes: [supportedType].flat() }),
    }
    // If this promise rejects, the rejection goes straight to the caller without the toast below,
    // which is for an answer other than "success".
    const answer = await modalService.openCustom({ component: 'passportCreateModal', size: 'md', resolve: { model } })
    if (answer.status === 'success') return answer.passport
    notificationHelper.showError(
      t('PASSPORTS.ERRORS.NOT_CREATED', 'An error has occurred while creating the passport. Please try again.'),
    )
    return Promise.reject()
  },

  openFolderFiltersModal: (resolve: Resolve<'playlistFolderFiltersModal'>) =>
    modalService.openCustom({ component: 'playlistFolderFiltersModal', size: 'playout-properties', resolve }),

  // The model is built anew from the two named fields, so whatever else the caller's object
  // carries stays out of the dialog.
  openSearchIntegrationsEditModal: ({ data, onToast }: Model<'employeeAppSearchIntegrationsEditModal'>) =>
    modalService.openCustom({
      component: 'employeeAppSearchIntegrationsEditModal',
      backdrop: false,
      windowClass: 'employee-app-search-integrations-edit-modal',
      resolve: { model: { data, onToast } },
    }),

  // `model` is there even without options, with `initialTab` undefined, so the dialog can read it
  // unchecked.
  openUserSettingsModal: (options?: Model<'browseUserSettingsModal'>) =>
    modalService.openCustom({
      component: 'browseUserSettingsModal',
      backdrop: false,
      windowClass: 'browse-user-settings-modal',
      resolve: { model: { initialTab: options?.initialTab } },
    }),

  /** Resolves with the name. With a `callback` the dialog saves it itself. */
  openRenameModal: (model: Model<'renameModal'>) =>
    modalService.openCustom({ component: 'renameModal', size: 'sm', resolve: { model } }),

  // Resolves with nothing. Callers keep hold of the `model` they passed and read `selectedItems`
  // from it afterwards, so it must go in as the same object and not as a copy.
  openUserPicker: (model: Model<'userPickerModal'>) =>
    modalService.openCustom({ component: 'userPickerModal', size: 'lg', resolve: { model } }),
  openDevicePicker: (model: Model<'dvcDevicePickerModal'>) =>
    modalService.openCustom({ component: 'dvcDevicePickerModal', size: 'lg', resolve: { model } }),
  openDeviceGroupPicker: (model: Model<'dvcDeviceGroupPickerModal'>) =>
    modalService.openCustom({ component: 'dvcDeviceGroupPickerModal', size: 'md', resolve: { model } }),
  openNetworkPicker: (resolve: Resolve<'networkPickerModal'>) =>
    modalService.openCustom({ component: 'networkPickerModal', size: 'md', resolve }),
  openChannelPicker: (model: Model<'razChannelPicker'>) =>
    modalService.openCustom({ component: 'razChannelPicker', size: 'lg', resolve: { model } }),
  openContentPicker: (model: Model<'clmContentPickerModal'>) =>
    modalService.openCustom({ component: 'clmContentPickerModal', size: 'clm-content-editor', resolve: { model } }),
  openAssignChannelModal: (model: Model<'nwkAssignChannelModal'>) =>
    modalService.openCustom({ component: 'nwkAssignChannelModal', size: 'lg', resolve: { model } }),
  openChannelExportModal: (model: Model<'channelExportModal'>) =>
    modalService.openCustom({ component: 'channelExportModal', size: 'md', resolve: { model } }),
  openPlayoutPropertiesModal: (resolve: Resolve<'playoutPropertiesModal'>) =>
    modalService.openCustom({ component: 'playoutPropertiesModal', size: 'playout-properties', resolve }),

  /** Writes the cards that were made into `items`. */
  async openCreateCardModal({ model }: { model: CardPlace & { items?: unknown[] } }): Promise<void> {
    const { libraryId, folderId } = model
    const answer = await modalService.openCustom({
      component: 'clmCreateBrowseModal',
      size: 'clm-content-editor',
      resolve: {
        librarySettings: { libraryId, folderId },
        options: { title: t('LIBRARY.LABELS.CREATE_CARD', 'Create Card'), showTemplates: true },
      },
    })
    // The editor inside can also be left without a card.
    if (!isRecord(answer) || !answer.content) return Promise.reject()
    // One card becomes a list of one. Whatever stood in `items` before is replaced, not added to.
    model.items = [answer.content].flat()
  },

  openFullContentPreviewModal: (content: Resolve<'clmFullPreviewModal'>['content']) =>
    modalService.openCustom({ component: 'clmFullPreviewModal', size: 'full', resolve: { content } }),
}

type CardPlace = NonNullable<Resolve<'clmCreateBrowseModal'>['librarySettings']>

/**
 * Each kind of profile has its own rule, and a type that none of them names, such as "poster", is
 * open to everyone. Types are compared in small letters.
 */
function mayOpenProfile({ type, id, channel }: Model<'profileModal'>): boolean {
  // Taken off the helper like this, the functions run without it as `this`, so they can't rely on
  // it.
  const { isChannelEditor, isChannelEditorFromChannel, isChannelGroupPublisher, isChannelPublisher, isNetworkAdmin } =
    permissionHelper
  // A channel that is handed in is judged by its record, which can name its groups. Otherwise
  // there is only the id to go by.
  if (type === 'channel') return channel ? isChannelEditorFromChannel(channel) : isChannelEditor(id)
  if (type === 'channelgroup') return isChannelGroupPublisher(id)
  // Here the admin rights have to cover this very location. For people and devices below,
  // `isNetworkAdmin` is asked without an id.
  if (type === 'network') return isChannelPublisher() || isNetworkAdmin(id)
  const isAboutPeopleOrDevices = ['user', 'usergroup', 'device', 'devicegroup'].includes(type)
  return !isAboutPeopleOrDevices || isChannelPublisher() || isNetworkAdmin()
}
