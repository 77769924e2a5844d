import { observer } from 'mobx-react-lite'
import { findPlacePhoto } from '~/data/reservations/places/place-photo'
import { ClmImageUploader } from '~/parts/uploads/picture-field'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { PlaceEditor } from '../place-editor'

/** What people see of a place before they book it. */
export const PlacePhoto = observer(function PlacePhoto({ editor }: { editor: PlaceEditor }) {
  const { saved, onMap, changeOnMap } = editor
  const stored = findPlacePhoto(saved.sourceObject?.mediaAssets)?.contentId
  const { photoContentUrl } = onMap
  return (
    <ClmImageUploader
      label={t('RESERVATIONS.PLACE.PHOTO', 'Photo')}
      contentUrl={photoContentUrl}
      contentId={photoContentUrl === undefined ? stored : undefined}
      onStart={() => change(editor, { isUploading: true })}
      onError={() => change(editor, { isUploading: false })}
      onSuccess={({ contentUrl }) => {
        change(editor, { isUploading: false })
        changeOnMap({ photoContentUrl: contentUrl ?? undefined })
      }}
      onDelete={() => changeOnMap({ photoContentUrl: stored ? '' : undefined })}
    />
  )
})
