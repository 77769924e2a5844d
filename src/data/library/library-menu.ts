import { RAZEnums } from '~/platform/enums/raz-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import { translateContentType } from './labels'

/** What was clicked: "r" for what the person may only read. */
type LibraryMenuType =
  | 'base'
  | `content-${Letters}`
  | `folder-${Letters}`
  | 'shared-folder-rw'
  | `batch-content-${Letters}`
  | `batch-folder-${Letters}`
  | 'batch-shared-folder-rw'
  | `batch-content-folder-${Letters}`
type Letters = 'rw' | 'r'

/** An ordered record by action, as menus take it. */
type LibraryMenu = Record<string, { name: string; icon: string }>

/**
 * What people can do with contents and folders, by keys such as "content_rename". A new record each time, so that callers
 * may take out what doesn't fit.
 */
export function getContextMenu(type: LibraryMenuType): LibraryMenu {
  const actions = describeActions()
  const kind = type.replace(/-rw?$/, '').replace('shared-', '')
  const isOffered = (name: ActionName) => {
    const { changes = false }: Action = actions[name]
    const isAllowed = !changes || !type.endsWith('-r')
    if (name === 'publish' && !hasChannels()) return false
    return isAllowed && !(name === 'share' && type.startsWith('shared'))
  }
  const entries = (actionsFor[kind] ?? []).filter(isOffered).map((name) => {
    const { label, icon } = actions[name]
    return [kind === 'base' ? name : `${prefixes[kind]}_${name}`, { name: label, icon }]
  })
  return Object.fromEntries(entries)
}

/** Whether there can be a channel to which the person may add something. */
const hasChannels = () => permissionHelper.isChannelEditor() || permissionHelper.canCreateChannels()

const prefixes: Record<string, string> = {
  content: 'content',
  folder: 'folder',
  'batch-content': 'batchContent',
  'batch-folder': 'batchFolder',
  'batch-content-folder': 'batchContentFolder',
}

type ActionName = keyof ReturnType<typeof describeActions>
interface Action {
  label: string
  icon: string
  /** Only for those who may write there. */
  changes?: boolean
}

const actionsFor: Record<string, ActionName[]> = {
  base: ['upload', 'createFolder', 'createCard', 'aiprompt'],
  content: ['publish', 'rename', 'move', 'copy', 'tagsExpiry', 'preview', 'browseToFolder', 'download', 'delete'],
  folder: ['publish', 'createFolder', 'rename', 'move', 'share', 'download', 'delete'],
  'batch-content': ['publish', 'move', 'moveToNewFolder', 'copy', 'tagsExpiry', 'download', 'delete'],
  'batch-folder': ['publish', 'move', 'moveToNewFolder', 'download', 'delete'],
  'batch-content-folder': ['publish', 'move', 'moveToNewFolder', 'download', 'delete'],
}

const describeActions = () =>
  ({
    upload: { label: t('LIBRARY.ACTIONS.ADD_FILES', 'Add files'), icon: 'icon-upload' },
    createFolder: { label: t('LIBRARY.ACTIONS.NEW_FOLDER', 'New folder'), icon: 'icon-plus', changes: true },
    createCard: {
      label: t('LIBRARY.LABELS.CREATE_CARD', 'Create Card'),
      icon: 'icon-card',
    },
    aiprompt: {
      label: t('LIBRARY.ACTIONS.AI_PICTURE', 'Ask AI to Generate'),
      icon: 'images/app-config/ai-sparkle.svg',
    },
    publish: {
      label: t('LIBRARY.ACTIONS.ADD_TO_CHANNEL', 'Add to channel'),
      icon: 'icon-channel',
    },
    rename: { label: t('COMMON.ACTIONS.RENAME', 'Rename'), icon: 'icon-edit', changes: true },
    move: {
      label: t('COMMON.ACTIONS.MOVE', 'Move'),
      icon: 'icon-move-folder',
      changes: true,
    },
    moveToNewFolder: {
      label: t('LIBRARY.ACTIONS.MOVE_TO_NEW_FOLDER', 'Move to new folder'),
      icon: 'icon-folder-open',
      changes: true,
    },
    copy: { label: t('COMMON.ACTIONS.COPY', 'Copy'), icon: 'icon-copy' },
    tagsExpiry: {
      label: t('LIBRARY.ACTIONS.TAGS_EXPIRY', 'Tags and expiry'),
      icon: 'icon-label',
      changes: true,
    },
    preview: {
      label: t('COMMON.ACTIONS.PREVIEW', 'Preview'),
      icon: 'icon-preview',
    },
    browseToFolder: { label: t('LIBRARY.ACTIONS.SHOW_IN_FOLDER', 'Show in folder'), icon: 'icon-content-library' },
    share: {
      label: t('COMMON.ACTIONS.SHARE', 'Share'),
      icon: 'icon-users',
      changes: true,
    },
    download: { label: t('COMMON.ACTIONS.DOWNLOAD', 'Download'), icon: 'icon-download' },
    delete: {
      label: t('COMMON.ACTIONS.DELETE', 'Delete'),
      icon: 'icon-trash',
      changes: true,
    },
  }) satisfies Record<string, Action>

interface TypeFilter {
  label: string
  value: string
  /** On the button that opens the list. */
  buttonText: string
}

/** The types by which contents can be chosen. Their values are small words such as "image", or the types themselves. */
export function getContentTypeFilterList(toString: boolean): TypeFilter[] {
  const { Audio, Card, Dynamic_Media, External_Content, Flash, Image, PDF, PowerPoint, Video } = RAZEnums.ContentType
  const types: [label: string, type: string][] = [
    [t('LIBRARY.TYPES.AUDIO', 'Audio'), Audio],
    [t('LIBRARY.TYPES.CARDS', 'Cards'), Card],
    [t('LIBRARY.TYPES.DYNAMIC', 'Dynamic'), Dynamic_Media],
    [t('LIBRARY.TYPES.EXTERNAL', 'External'), External_Content],
    [t('LIBRARY.TYPES.FLASH', 'Flash'), Flash],
    [t('LIBRARY.TYPES.IMAGES', 'Images'), Image],
    [t('LIBRARY.TYPES.PDF', 'PDF'), PDF],
    [t('LIBRARY.TYPES.POWERPOINT', 'PowerPoint'), PowerPoint],
    [t('LIBRARY.TYPES.VIDEOS', 'Videos'), Video],
  ]
  const filters = types.map(([label, type]) => ({
    label,
    value: toString ? translateContentType(type).stringValue : type,
    buttonText: label,
  }))
  const all = { label: t('LIBRARY.TYPES.ALL', 'All'), value: 'all', buttonText: t('LIBRARY.TYPES.BUTTON', 'Type') }
  return [all, ...filters]
}
