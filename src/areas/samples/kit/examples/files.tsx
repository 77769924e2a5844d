/*
 * Shows the fields that take pictures, files, spreadsheets and photos. Most of them are
 * controlled: the value lives in a state here, goes down as a property and comes back through a
 * callback. The upload editor keeps its own files, and its changes are ignored here. The camera
 * has no field; two buttons call a helper and show either the photo or the reason why there is
 * none.
 */
import { useState } from 'react'
import type { MediaFile } from '~/data/uploads/media-file'
import { Button } from '~/kit/buttons/button'
import { SpreadsheetDrop } from '~/kit/fields/spreadsheet-drop'
import { type Photo, photoUploadHelper } from '~/kit/media/camera/photo-upload-helper'
import { MediaChooser } from '~/parts/uploads/media-chooser'
import { ClmImageUploader } from '~/parts/uploads/picture-field'
import { ClmUploadEditor } from '~/parts/uploads/upload-editor'
import { readRefusal } from '~/platform/requests/failure-texts'
import type { KitExample } from '../kit-example'
import { State } from '../state'
import { fields } from './fields.css'

export const example: KitExample = { group: 'Fields', title: 'Pictures, files, camera', Example: Files }

function Files() {
  // Null stands for no picture: deleting sets it, and a finished upload replaces it with the new
  // address.
  const [picture, setPicture] = useState<string | null>('images/smcta/no-search-results.svg')
  const [files, setFiles] = useState<MediaFile[]>([])
  const [font, setFont] = useState<MediaFile[]>([])
  // Just the number of rows is shown, so their type can stay as loose as object.
  const [dishes, setDishes] = useState<object[]>([])
  const [photo, setPhoto] = useState<Photo>()
  const [refusal, setRefusal] = useState<string>()
  // Serves both camera buttons. The countdown is on exactly when the mirror is off: false gives a
  // countdown without a mirror, true a mirror without a countdown.
  const takePhoto = async (mirrorCamera: boolean) => {
    try {
      setPhoto(await photoUploadHelper.takePhoto({ showPhotoCountdownTimer: !mirrorCamera, mirrorCamera }))
      // Reached only after a photo was taken, so an earlier refusal stays readable until an
      // attempt succeeds.
      setRefusal(undefined)
    } catch (reason) {
      // Any rejection of the helper ends here as a text, which matters because the buttons discard
      // the promise with void. The last photo is left alone and remains visible beside the
      // refusal.
      setRefusal(readRefusal(reason))
    }
  }

  return (
    <div className={fields}>
      <State wide name="A picture">
        <ClmImageUploader
          label="Thumbnail"
          contentUrl={picture}
          onSuccess={({ contentUrl }) => setPicture(contentUrl)}
          onDelete={() => setPicture(null)}
        />
      </State>
      <State wide name="A font, one at a time">
        <MediaChooser
          label="Headline"
          value={font}
          onChange={setFont}
          maxFiles={1}
          fileExtensions={['.ttf', '.woff', '.otf']}
          allowLibraryBrowse={false}
          hideThumbnail
        />
      </State>
      <State wide name="Up to four pictures and films, in an order">
        <MediaChooser
          label="Background"
          value={files}
          onChange={setFiles}
          maxFiles={4}
          fileTypes={['image', 'video']}
        />
      </State>
      <State wide name="A table out of a spreadsheet">
        <SpreadsheetDrop
          label="Dishes"
          columns={[
            { key: 'dish', label: 'Dish' },
            { key: 'price', label: 'Price' },
          ]}
          onRead={setDishes}
        />
        {dishes.length > 0 && `${dishes.length} dishes`}
      </State>
      <State wide name="Files that wait until people save">
        <ClmUploadEditor options={{ maxFiles: 5 }} onUploadChange={() => {}} />
      </State>
      <State wide name="The camera">
        <Button category="blind" onClick={() => void takePhoto(false)}>
          Take a photo
        </Button>
        <Button category="blind" onClick={() => void takePhoto(true)}>
          As in a mirror
        </Button>
        {refusal}
        {photo && <img src={photo.dataUrl} alt="Taken just now" width={240} />}
      </State>
    </div>
  )
}
