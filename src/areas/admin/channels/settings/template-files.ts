import { runInAction } from 'mobx'
import { getSafeFilename } from '~/data/library/file-types'
import type { DeviceTemplate } from '~/data/playlists/device-template'
import { playlistService } from '~/data/playlists/playlist-service'
import { askForFiles } from '~/platform/files/file-chooser'
import { uploadList } from '~/data/uploads/upload-list'
import { createUploadedFile } from '~/data/uploads/uploaded-file'
import { downloadBlob } from '~/platform/files/download'
import { generateGuid } from '~/platform/guids'
import { isRecord } from '~/platform/records'
import { readFailure } from '~/platform/requests/failure-texts'
import type { Task } from '~/platform/requests/task'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

interface UploadOptions {
  /** The template whose place the file takes. Without one, each file becomes a new template. */
  replaced?: Pick<DeviceTemplate, 'id'>
  /** After each answer of the server. */
  onChange(): void
}

/** Lets people choose files with templates, and sends them. How that goes stands in the pane of all uploads. */
export async function chooseTemplateFiles({ replaced, onChange }: UploadOptions): Promise<void> {
  const files = await askForFiles({ accept: '.json,application/json', multiple: !replaced })
  files.forEach((file) => void uploadTemplate(file, { replaced, onChange }))
}

export async function uploadTemplate(file: File, { replaced, onChange }: UploadOptions): Promise<void> {
  let sending: Task<unknown> | undefined
  const uploaded = createUploadedFile(file, {
    id: generateGuid(),
    showUploadPanel: true,
    cancel() {
      sending?.cancel()
      uploadList.remove(uploaded)
    },
  })
  uploaded.thumbnailUrl = 'images/file-type-icons/file-type-code.svg'
  uploadList.add(uploaded)
  const end = (error?: string) =>
    runInAction(() => {
      uploaded.status = error === undefined ? 'success' : 'error'
      uploaded.error = error
    })

  const template = readTemplate(await file.text().catch(() => ''))
  if (typeof template === 'string') return end(template)
  sending = replaced ? playlistService.updateTemplate(replaced.id, template) : playlistService.createTemplate(template)
  await sending.then(
    () => end(),
    (failure: unknown) => end(readFailure(failure) ?? ''),
  )
  onChange()
}

const longestName = 100

/** The template in a file, or what is wrong with it. */
export function readTemplate(text: string): Record<string, unknown> | string {
  const template = parse(text)
  if (!isRecord(template) || Array.isArray(template))
    return t('TEMPLATES.ERRORS.NO_TEMPLATE', 'Malformed or invalid json file')
  if (template.isSystem) return t('TEMPLATES.ERRORS.SYSTEM', 'System templates are not allowed.')
  if (String(template.name ?? '').length > longestName)
    return t('TEMPLATES.ERRORS.LONG_NAME', 'Template name must be {{count}} characters or less.', {
      count: longestName,
    })
  return template
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text)
  } catch {
    return undefined
  }
}

/** Saves a template as a file, which can come back as somebody's own. */
export function exportTemplate(template: DeviceTemplate): void {
  const file = new Blob([JSON.stringify(withoutState(template), null, 2)], { type: 'application/json' })
  downloadBlob(file, `${getSafeFilename(template.name)}.json`, (reason) =>
    notificationHelper.showError(escapeHtml(reason)),
  )
}

/** Leaves out what belongs to the template here: its ids, what has become of it, and how much it is used. */
export const withoutState = (template: DeviceTemplate): object =>
  Object.fromEntries(Object.entries(template).filter(([name]) => !stateFields.has(name)))

const stateFields = new Set([
  'id',
  'templateId',
  'accountId',
  'isSystem',
  'isDisabled',
  'isTemplateDeleted',
  'isCustomized',
  'totalChannels',
  'createdAt',
  'createdBy',
  'createdByUserId',
  'updatedAt',
  'updatedBy',
  'updatedByUserId',
])
