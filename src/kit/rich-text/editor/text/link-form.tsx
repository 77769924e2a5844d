/*
 * Lets somebody set or change the link of the selected words. The link under the selection is read
 * once for the starting values; after that the address, the checkbox and the error live here as a
 * draft, and the text changes only when a readable address is applied. Applying and cancelling
 * both end by calling onDone and giving the focus back to the text.
 */
import { X } from 'lucide-react'
import { type KeyboardEvent, useEffect, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { Checkbox } from '~/kit/fields/checkbox'
import { Input } from '~/kit/fields/input'
import { useTranslations } from '~/kit/translations'
import { useEditor } from '../editor-context'
import { trackRange } from '../tracked-ranges'
import { linkEntityUtils, readLinkAddress, writeLink } from './link-entities'
import * as styles from './tools.css'

/** Where the selected words lead. It isn't a form of its own, since many editors stand in one. */
export function LinkForm({ onDone }: { onDone(): void }) {
  const { translate } = useTranslations()
  const { getEditorState, setEditorState, getEditorRef } = useEditor()
  // Read when the form mounts and kept, so that later changes of the editor state don't overwrite
  // what is being typed.
  const [link] = useState(() => {
    const entity = linkEntityUtils.getCurrentEntity(getEditorState())
    return entity?.type === 'LINK' ? entity.data : undefined
  })
  const [address, setAddress] = useState(link?.url ?? '')
  // Without a link the box starts ticked. A stored link that lacks the setting starts unticked, as
  // !link is then false.
  const [openInNewTab, setOpenInNewTab] = useState(link?.openInNewTab ?? !link)
  const [error, setError] = useState<string>()

  // The browser shows only what is selected in the field with the focus.
  useEffect(() => {
    // The range is put on the state under the name "link" while the form is mounted, and the
    // cleanup takes it off again.
    const { from, to } = getEditorState().selection
    setEditorState(trackRange(getEditorState(), 'link', { from, to }))
    return () => setEditorState(trackRange(getEditorState(), 'link', undefined))
  }, [getEditorState, setEditorState])

  const leave = () => {
    onDone()
    getEditorRef()?.focus()
  }
  const apply = () => {
    const url = readLinkAddress(address)
    // An address such as "javascript:alert(1)" gives undefined here. The form then stays open,
    // with the draft kept and the text unchanged.
    if (!url) return setError(translate('This address can’t be opened'))
    setEditorState(writeLink(getEditorState(), address, url, openInNewTab))
    leave()
  }
  const press = (event: KeyboardEvent) => {
    const action = { Enter: apply, Escape: leave }[event.key]
    // A Return pressed while a word is being composed belongs to the input method and must not
    // apply the link.
    if (!action || event.nativeEvent.isComposing) return
    event.preventDefault()
    // Handlers further up must not act on the same Enter or Escape.
    event.stopPropagation()
    action()
  }
  return (
    <div role="group" aria-label={translate('Link')} className={styles.linkForm}>
      <div className={styles.linkRow}>
        <div className={styles.linkField}>
          <Input
            autoFocus
            type="url"
            aria-label={translate('Where it leads')}
            placeholder="https://"
            value={address}
            error={error}
            onChange={({ target }) => {
              setAddress(target.value)
              setError(undefined)
            }}
            onKeyDown={press}
          />
        </div>
        <Button size="small" onClick={apply}>
          {translate('Apply')}
        </Button>
        <IconButton category="iconNeutral" size="small" icon={X} aria-label={translate('Cancel')} onClick={leave} />
      </div>
      <Checkbox
        label={translate('Open in a new tab')}
        checked={openInNewTab}
        onChange={() => setOpenInNewTab(!openInNewTab)}
      />
    </div>
  )
}
