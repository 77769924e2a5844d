import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { useTranslations } from '~/kit/translations'
import type { DialogProps } from '~/platform/dialogs'
import { readSaveFailure } from '~/platform/requests/failure-texts'
import { ModalBody, ModalFooter, ModalHeader } from './dialog-parts'
import { useProblem } from './use-problem'

/** A name to type or to change, of whatever record. */
export interface RenameRequest<Item = unknown> {
  /** Nothing for something new. */
  name: string | null
  /** Goes through to `callback`. */
  item?: Item
  options?: {
    title?: string
    placeholder?: string
    saveLabel?: string
    /** 1 when missing. Blanks around the name don't count. */
    minLength?: number
    maxLength?: number
    /** Saves the name. The dialog waits for it, and stays when it fails, with the text that this rejects with. */
    callback?(name: string, item: Item | undefined): Promise<unknown>
  }
}

/** Asks for a name, and answers it. */
export default function RenameDialog({ resolve, close, dismiss }: DialogProps<'renameModal'>) {
  const { translate } = useTranslations()
  const { name, item, options = {} } = resolve.model
  const { minLength = 1, maxLength } = options
  const [text, setText] = useState(name ?? '')
  const [state, setState] = useState<'open' | 'saving'>('open')
  const [error, setError] = useProblem()
  const typed = text.trim()
  const title = options.title ?? (name ? translate('Rename') : translate('Name'))

  async function save() {
    setState('saving')
    setError(undefined)
    try {
      await options.callback?.(typed, item)
      close(typed)
    } catch (failure) {
      setState('open')
      setError(readSaveFailure(failure) ?? translate('The name wasn’t saved. Please try again.'))
    }
  }

  return (
    <>
      <ModalHeader>{title}</ModalHeader>
      <ModalBody>
        <Input
          aria-label={title}
          value={text}
          placeholder={options.placeholder ?? translate('Enter name here')}
          charCount={maxLength}
          error={error}
          autoFocus
          onFocus={(event) => event.target.select()}
          onChange={(event) => setText(event.target.value)}
        />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {translate('Cancel')}
        </Button>
        <Button onClick={save} loading={state === 'saving'} disabled={typed.length < minLength}>
          {options.saveLabel ?? translate('Save')}
        </Button>
      </ModalFooter>
    </>
  )
}
