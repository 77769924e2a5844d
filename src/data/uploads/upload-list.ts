import { observable, runInAction } from 'mobx'
import { notificationPaneService } from '~/platform/panes'
import { guardPage } from '~/platform/router/unsaved-changes'
import { isActive, type UploadedFile } from './uploaded-file'

declare module '~/platform/panes' {
  interface Panes {
    uploadPane: UploadPaneModel
  }
}

export interface UploadPaneModel {
  readonly files: readonly UploadedFile[]
  /** Hears "close" when people close the pane, which ends what it shows. */
  onPaneEvent(event: { type: string }): void
}

/** The files of all screens. Those that have `showUploadPanel` stand in the pane, which outlives the screen. */
const files = observable.array<UploadedFile>([], { deep: false })

const shown = () => files.filter(({ showUploadPanel }) => showUploadPanel)

const pane = {
  id: 'uploadPane',
  component: 'uploadPane',
  model: {
    get files() {
      return shown()
    },
    onPaneEvent({ type }) {
      if (type === 'close') uploadList.giveUp()
    },
  } satisfies UploadPaneModel,
} as const

export const uploadList = {
  countActive: (): number => files.filter(isActive).length,

  add(file: UploadedFile): void {
    // Those that no pane shows have nobody else who takes them away.
    runInAction(() => files.replace([...files.filter((one) => one.showUploadPanel || isActive(one)), file]))
    if (file.showUploadPanel) notificationPaneService.addPane(pane)
  },

  remove(file: UploadedFile): void {
    runInAction(() => files.remove(file))
    closeWhenDone()
  },

  /** Closes the pane, unless another upload goes on in it or has failed. */
  removeFinished(): void {
    const isFinished = (file: UploadedFile) => !isActive(file) && file.status !== 'error'
    runInAction(() => files.replace(files.filter((file) => !file.showUploadPanel || !isFinished(file))))
    closeWhenDone()
  },

  /** Ends the uploads in the pane, and closes it. */
  giveUp(): void {
    const given = shown()
    runInAction(() => files.replace(files.filter((file) => !given.includes(file))))
    given.filter(({ status }) => status === 'uploading').forEach((file) => file.cancel())
    closeWhenDone()
  },

  closeWhenDone,
}

// What has gone up is lost all the same when the page closes before it was made a content of.
guardPage(() => uploadList.countActive() > 0)

/** A file that people have cancelled says so beside others. Alone it needs no pane. */
function closeWhenDone(): void {
  if (shown().some(({ status }) => status !== 'cancelled')) return
  runInAction(() => files.replace(files.filter(({ showUploadPanel }) => !showUploadPanel)))
  notificationPaneService.removePane(pane.id)
}
