/*
 * Shows the dialog in which link tiles are added, ordered and filled in, with two switches for
 * their layout. It keeps no draft: each input goes straight to onChange as a partial change, and
 * the new data comes back as props. TileFields edits one tile and hands its picture to the uploads
 * of the text, which supply the address later.
 */
import { ImagePlus, Plus } from 'lucide-react'
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Checkbox } from '~/kit/fields/checkbox'
import { Input } from '~/kit/fields/input'
import { Switch } from '~/kit/fields/switch'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { Modal } from '~/kit/overlays/modal'
import { wideStack } from '~/kit/styles/arranging.css'
import { useTranslations } from '~/kit/translations'
import { askForFiles } from '~/platform/files/file-chooser'
import { type EntityData, type LinkTile, createBlockKey } from '~/platform/texts/rich-text'
import { readLinkAddress } from '../../text/link-entities'
import { getImageAcceptTypes, maxImageSize } from '../images/image-files'
import { ImagePreview } from '../images/image-preview'
import { OrderedParts } from '../ordered-parts'
import * as styles from '../ordered-parts.css'
import { useTextUploads } from '../text-uploads'

interface Props {
  isOpen: boolean
  data: EntityData
  /**
   * Holds only the part that changes, linkTiles or layoutSettings. OrderedParts decides about undo
   * for its own changes; a new tile and the switches pass false.
   */
  onChange(changes: EntityData, allowUndo: boolean): void
  onClose(): void
}

/** What the tiles show and where they lead. The text changes at once. */
export function LinkTilesEditor({ isOpen, data, onChange, onClose }: Props) {
  const { translate } = useTranslations()
  const { linkTiles = [], layoutSettings = {} } = data
  // Both count as on until somebody has switched them.
  const { scaleToFill = true, backgroundOverlay = true } = layoutSettings
  // Writes both settings together, as the change carries the whole layoutSettings object.
  // Switching off the first on a new object gives scaleToFill false and backgroundOverlay true.
  const setLayout = (changes: typeof layoutSettings) =>
    onChange({ layoutSettings: { scaleToFill, backgroundOverlay, ...changes } }, false)
  // Empty strings have to fall through as well, since a new tile starts with them: the third one
  // is called "Tile 3" until it has a title or an address.
  const nameOf = ({ title, url }: LinkTile, index: number) =>
    title || url || translate('Tile {{number}}', { number: index + 1 })
  // The button at the end merely closes, because everything has been passed on by then.
  return (
    <Modal show={isOpen} onClose={onClose}>
      <ModalHeader>{translate('Link tiles')}</ModalHeader>
      <ModalBody className={wideStack}>
        <OrderedParts
          parts={linkTiles}
          nameOf={nameOf}
          onChange={(tiles, allowUndo) => onChange({ linkTiles: tiles }, allowUndo)}
        >
          {(tile, change) => <TileFields tile={tile} onChange={change} />}
        </OrderedParts>
        <Button
          category="secondary"
          size="small"
          icon={Plus}
          onClick={() => onChange({ linkTiles: [...linkTiles, { id: createBlockKey(), title: '', url: '' }] }, false)}
        >
          {translate('Add a tile')}
        </Button>
        <Switch
          label={translate('Fill the row')}
          hint={translate('A few tiles share the whole width.')}
          checked={scaleToFill}
          onChange={(isOn) => setLayout({ scaleToFill: isOn })}
        />
        <Switch
          label={translate('Dark ground behind the titles')}
          checked={backgroundOverlay}
          onChange={(isOn) => setLayout({ backgroundOverlay: isOn })}
        />
      </ModalBody>
      <ModalFooter>
        <Button onClick={onClose}>{translate('Done')}</Button>
      </ModalFooter>
    </Modal>
  )
}

function TileFields({ tile, onChange }: { tile: LinkTile; onChange(changes: Partial<LinkTile>): void }) {
  const { translate } = useTranslations()
  const uploads = useTextUploads()
  // Set only when the address field loses the focus, so a message stays while somebody corrects
  // the address.
  const [error, setError] = useState<string>()
  const { title = '', url = '', openInNewTab = false, image } = tile
  const choosePicture = async () => {
    // A picture that is too large is reported by add and left out of its answer; added is then
    // undefined and the tile keeps the picture it had.
    const [added] = uploads.add(await askForFiles({ accept: getImageAcceptTypes(), multiple: false }), maxImageSize)
    // The new image has an id but no url. The uploads plugin fills in addresses only where none is
    // present, so an old url kept here would stop the new one from arriving.
    if (added) onChange({ image: { id: added.id } })
  }
  // Runs on blur, so that a half-typed address isn't judged or rewritten under the caret.
  const completeUrl = () => {
    const address = readLinkAddress(url)
    // An empty field is no error and clears an earlier one.
    setError(url && !address ? translate('This address can’t be opened') : undefined)
    // An unreadable address stays as typed, and one that is already complete causes no change.
    if (address && address !== url) onChange({ url: address })
  }
  return (
    <div className={styles.fields}>
      {image && (
        <div className={styles.picture}>
          <ImagePreview image={{ id: image.id, url: image.url, alt: title }} isTile />
        </div>
      )}
      <Input
        autoFocus={!title && !url}
        aria-label={translate('Title')}
        placeholder={translate('Title')}
        value={title}
        onChange={({ target }) => onChange({ title: target.value })}
      />
      <Input
        type="url"
        aria-label={translate('Where it leads')}
        placeholder="https://"
        value={url}
        error={error}
        onChange={({ target }) => onChange({ url: target.value })}
        onBlur={completeUrl}
      />
      <Checkbox
        label={translate('Open in a new tab')}
        checked={openInNewTab}
        onChange={() => onChange({ openInNewTab: !openInNewTab })}
      />
      {uploads.canSend && (
        <Button category="blind" size="small" icon={ImagePlus} onClick={choosePicture}>
          {image ? translate('Another picture') : translate('Add a picture')}
        </Button>
      )}
    </div>
  )
}
