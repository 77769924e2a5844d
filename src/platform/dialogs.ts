import { compareStructural, observable, runInAction } from 'mobx'
import type { ComponentType } from 'react'
import { kioskHost } from './hosts/kiosk-host'
import { findLoader } from './later-tables'
import { isRecord } from './records'

/**
 * Every dialog and drawer that can be opened by name: what it is given and what it answers. Whoever owns one adds it:
 * declare module '~/platform/dialogs' { interface Dialogs { renameModal: { resolve: { model: Rename }; result: string } } }
 */
export interface Dialogs {
  confirmationModal: { resolve: Confirmation; result: true }
}
export type DialogName = keyof Dialogs

export interface Confirmation {
  title: string
  /** May hold a little markup (b, br, a); put names in through `escapeHtml`. */
  content?: string
  confirmLabel?: string
  /** An empty text leaves only the confirming button. */
  cancelLabel?: string
  isDestructive?: boolean
}

export interface DialogRequest<Name extends DialogName> {
  component: Name
  resolve: Dialogs[Name]['resolve']
  /** Named width: "sm", "md" (the default), "lg", "full", or another of the table in `kit/overlays/dialog-host.css.ts`. */
  size?: string
  windowClass?: string
  /** false: nothing lies behind the dialog, and a click outside does nothing; "static": dimmed, but the click does nothing. */
  backdrop?: boolean | 'static'
  /** "drawer" slides in from the side, over the full height. */
  kind?: 'dialog' | 'drawer'
}

/** How a dialog can be left without an answer. The promise then rejects without a reason; only the guard hears the way. */
const waysOut = ['cancel', 'escape key press', 'backdrop click', 'back', 'state change', 'closeAll'] as const
export type WayOut = (typeof waysOut)[number]

/**
 * May refuse to let the dialog go, by answering false or by failing. A dialog has one only while it has something to
 * lose: useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])
 */
export type Guard = (reason: unknown) => boolean | Promise<boolean>

export interface DialogInstance<Result> {
  result: Promise<Result>
  /** Ends the dialog with its answer. Asks nobody. */
  close(answer: Result): void
  /** Asks the guard, then ends the dialog without an answer. A `reason` that isn't a way out counts as a failure. */
  dismiss(reason?: unknown): Promise<boolean>
  /** From now on this is what leaving it answers, however that happens: something has been saved already. */
  answerWith(answer: Result): void
  /** Sets the one guard of this dialog. */
  guard(mayLeave: Guard | undefined): void
  /** How it was dismissed, once it was. */
  findWayOut(): WayOut | undefined
}

/** What a dialog's component is drawn with. */
export interface DialogProps<Name extends DialogName> extends Omit<
  DialogInstance<Dialogs[Name]['result']>,
  'result' | 'findWayOut'
> {
  resolve: Dialogs[Name]['resolve']
}

type DialogComponent = ComponentType<DialogProps<DialogName>>
type Loader<Props> = () => Promise<{ default: ComponentType<Props> }>

export interface OpenDialog {
  readonly id: number
  readonly request: Omit<DialogRequest<DialogName>, 'resolve'>
  readonly props: DialogProps<DialogName>
  readonly load: () => Promise<{ default: DialogComponent }>
  readonly openedAt: number
  /** Whether it has something to lose. */
  isGuarded(): boolean
}

/** Some come later, and what opens them is offered from then on. */
const loaders = observable.map<string, OpenDialog['load']>([], { deep: false })

/** The open dialogs, from the bottom to the top. `kit/overlays/dialog-host.tsx` draws them. */
export const openDialogs = observable.array<OpenDialog>([], { deep: false })

export const registerDialogs = (table: { [Name in DialogName]?: Loader<DialogProps<Name>> }): void =>
  void loaders.merge(table as Record<string, OpenDialog['load']>)

let lastId = 0

export const modalService = {
  /** Fetches the code of a dialog that people will open soon. */
  prepare: (component: DialogName): void =>
    void loaders
      .get(component)?.()
      .catch(() => {}),

  /** Opens a dialog and hands over its instance; for drawers that the opener closes itself. */
  open<Name extends DialogName>(request: DialogRequest<Name>): DialogInstance<Dialogs[Name]['result']> {
    const load = findLoader(loaders, request.component)
    if (!load) throw new Error(`Nobody has registered the dialog "${request.component}"`)

    // Its code and the host's come side by side. A failure shows in the dialog.
    load().catch(() => {})

    const id = ++lastId
    const { promise, resolve, reject } = withResolvers<Dialogs[Name]['result']>()
    // Whoever opens a dialog may not care how it ends.
    promise.catch(() => {})
    const find = () => openDialogs.find((one) => one.id === id)
    const leave = () => {
      const dialog = find()
      if (dialog) runInAction(() => openDialogs.remove(dialog))
      return dialog !== undefined
    }

    let mayLeave: Guard | undefined
    let wayOut: WayOut | undefined
    let earlyAnswer: { answer: Dialogs[Name]['result'] } | undefined
    let asking: Promise<boolean> | undefined
    /** While a guard asks, what opened after this dialog is its question. */
    let idBeforeQuestion: number | undefined
    const end = (reason: unknown) => {
      if (!leave()) return
      wayOut = waysOut.find((way) => way === reason)
      if (earlyAnswer && wayOut) resolve(earlyAnswer.answer)
      else reject(wayOut ? undefined : reason)
    }
    /** Everything was saved while the guard asked. */
    const dropQuestion = async () => {
      const before = idBeforeQuestion ?? Infinity
      return openDialogs.find((question) => question.id > before)?.props.dismiss('cancel') ?? true
    }
    const instance: DialogInstance<Dialogs[Name]['result']> = {
      result: promise,
      close(answer) {
        if (!leave()) return
        resolve(answer)
        void dropQuestion()
      },
      dismiss(reason) {
        if (!find()) return Promise.resolve(true)
        if (idBeforeQuestion !== undefined && !mayLeave) {
          end(reason)
          return dropQuestion()
        }
        // A second tap while the guard still asks gets the same answer.
        if (!asking && mayLeave) idBeforeQuestion = lastId
        asking ??= askGuard(mayLeave, reason).then((isAllowed) => {
          asking = undefined
          idBeforeQuestion = undefined
          if (isAllowed) end(reason)
          return isAllowed
        })
        return asking
      },
      answerWith(answer) {
        earlyAnswer = { answer }
      },
      guard(next) {
        // At a reception's tablet somebody may have walked away, and nobody answers.
        mayLeave = kioskHost.isEnabled() ? undefined : next
      },
      findWayOut: () => wayOut,
    }
    if (isSecondTap(request)) {
      reject(undefined)
      return instance
    }
    const { resolve: input, ...frame } = request
    const isGuarded = () => mayLeave !== undefined
    const dialog = { id, request: frame, load, openedAt: Date.now(), props: { ...instance, resolve: input }, isGuarded }
    runInAction(() => openDialogs.push(dialog as unknown as OpenDialog))
    return instance
  },

  /** Resolves with the dialog's answer; rejects when it is dismissed, without a reason unless something failed. */
  openCustom: <Name extends DialogName>(request: DialogRequest<Name>): Promise<Dialogs[Name]['result']> =>
    modalService.open(request).result,

  /** Like `openCustom`, but `undefined` when the dialog is dismissed. A failure still rejects. */
  ask: <Name extends DialogName>(request: DialogRequest<Name>): Promise<Dialogs[Name]['result'] | undefined> =>
    modalService.openCustom(request).catch((reason: unknown) => {
      if (reason !== undefined) throw reason
      return undefined
    }),

  /** Asks for a yes; anything else rejects. */
  openConfirmation: (confirmation: Confirmation): Promise<true> =>
    modalService.openCustom({ component: 'confirmationModal', size: 'sm', resolve: confirmation }),

  /** Asks for a yes, and answers whether it came. */
  confirm: (confirmation: Confirmation): Promise<boolean> =>
    modalService.openConfirmation(confirmation).catch(() => false),

  /** Asks which of two. Whoever leaves the question in another way hasn't decided yet. */
  async choose(question: Confirmation): Promise<'confirm' | 'cancel' | undefined> {
    const dialog = modalService.open({ component: 'confirmationModal', size: 'sm', resolve: question })
    if (await dialog.result.catch(() => false)) return 'confirm'
    return dialog.findWayOut() === 'cancel' ? 'cancel' : undefined
  },

  /** Tells something that has to be acknowledged. */
  openNotification: (notification: Omit<Confirmation, 'cancelLabel'>): Promise<true | undefined> =>
    modalService.ask({
      component: 'confirmationModal',
      size: 'sm',
      resolve: { ...notification, cancelLabel: '' },
    }),

  /** Closes all dialogs from the top down. Stops, and answers false, at the first that refuses. */
  async dismissAll(way: WayOut = 'closeAll'): Promise<boolean> {
    for (const dialog of openDialogs.toReversed()) {
      if (!(await dialog.props.dismiss(way))) return false
    }
    return true
  },
}

/**
 * Until a dialog is in sight, people can tap its button again. It counts as dismissed: whoever asked twice would else get
 * two dialogs, and perhaps the older answer last.
 */
function isSecondTap({ component, resolve }: DialogRequest<DialogName>): boolean {
  const top = openDialogs.at(-1)
  return top?.request.component === component && Date.now() - top.openedAt < 500 && isAlike(top.props.resolve, resolve)
}

/** What a dialog calls when it saves is made anew for each tap. Records may lead back to each other, so it looks only so deep. */
function isAlike(one: unknown, other: unknown, depth = 4): boolean {
  if (typeof one === 'function' && typeof other === 'function') return true
  if (compareStructural(one, other)) return true
  if (depth === 0 || !isRecord(one) || !isRecord(other)) return false
  const names = Object.keys({ ...one, ...other })
  // Dates have none.
  return names.length > 0 && names.every((name) => isAlike(one[name], other[name], depth - 1))
}

async function askGuard(mayLeave: Guard | undefined, reason: unknown): Promise<boolean> {
  try {
    return mayLeave ? await mayLeave(reason) : true
  } catch (error) {
    // A question that was dismissed rejects without a reason.
    if (error !== undefined) console.error('A dialog could not ask whether it may close', error)
    return false
  }
}

function withResolvers<T>() {
  let resolve!: (value: T) => void
  let reject!: (reason: unknown) => void
  const promise = new Promise<T>((one, other) => ([resolve, reject] = [one, other]))
  return { promise, resolve, reject }
}
