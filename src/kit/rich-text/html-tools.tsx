import { Bold, Heading, Italic, Link, List, ListOrdered, Underline } from 'lucide-react'
import type { Command, EditorState } from 'prosemirror-state'
import { type FormEvent, useRef, useState } from 'react'
import { Toolbar } from 'react-aria-components/Toolbar'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { Icon, type IconShape } from '~/kit/icons/icon'
import { Popover } from '~/kit/overlays/popover'
import { wideStack, wrappingRow } from '~/kit/styles/arranging.css'
import { useTranslations } from '~/kit/translations'
import { findLink, type Format, isFormatted, setLink, switchFormat } from './html-editor'
import * as styles from './html-field.css'

interface Props {
  state: EditorState
  /** Changes the text, and gives it back the focus. */
  onRun(command: Command): void
}

/** The buttons above an `HtmlField`. */
export function HtmlTools({ state, onRun }: Props) {
  const { translate } = useTranslations()
  const linkButton = useRef<HTMLButtonElement>(null)
  const [typed, setTyped] = useState<string>()
  const link = findLink(state)

  const finish = (address: string) => {
    setTyped(undefined)
    onRun(setLink(address))
  }
  const submit = (event: FormEvent) => {
    event.preventDefault()
    event.stopPropagation()
    finish(typed ?? '')
  }
  const tools: [Format, IconShape, string][] = [
    ['heading', Heading, translate('Heading')],
    ['bold', Bold, translate('Bold')],
    ['italic', Italic, translate('Italic')],
    ['underlined', Underline, translate('Underlined')],
    ['bulletList', List, translate('List')],
    ['orderedList', ListOrdered, translate('Numbered list')],
  ]
  return (
    <Toolbar aria-label={translate('Format')} className={styles.tools}>
      {tools.map(([format, icon, name]) => (
        <button
          key={format}
          type="button"
          className={styles.tool}
          aria-label={name}
          aria-pressed={isFormatted(state, format)}
          // The text keeps the focus, and a phone its keyboard.
          onMouseDown={(event) => event.preventDefault()}
          onClick={() => onRun(switchFormat(format))}
        >
          <Icon path={icon} />
        </button>
      ))}
      <button
        ref={linkButton}
        type="button"
        className={styles.tool}
        aria-label={translate('Link')}
        aria-pressed={link !== undefined}
        onMouseDown={(event) => event.preventDefault()}
        onClick={() => setTyped(link ?? '')}
      >
        <Icon path={Link} />
      </button>
      <Popover
        show={typed !== undefined}
        onClose={() => setTyped(undefined)}
        triggerRef={linkButton}
        title={translate('Link')}
      >
        <form className={wideStack} onSubmit={submit}>
          <Input
            autoFocus
            inputMode="url"
            label={translate('Where it leads')}
            placeholder="https://"
            value={typed ?? ''}
            onChange={({ target }) => setTyped(target.value)}
          />
          <div className={wrappingRow}>
            <Button type="submit" size="small" disabled={!typed?.trim()}>
              {translate('Apply')}
            </Button>
            {link !== undefined && (
              <Button category="blind" size="small" onClick={() => finish('')}>
                {translate('Remove')}
              </Button>
            )}
          </div>
        </form>
      </Popover>
    </Toolbar>
  )
}
