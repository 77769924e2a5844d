import { useEffect, useRef, useState } from 'react'
import { mapEvents } from '~/data/maps/map-events'
import { mapService } from '~/data/maps/map-service'
import { chooseFiles } from '~/data/posts/writing/file-kinds'
import { type SentFile, useWorkspaceUpload } from '~/parts/uploads/workspace-upload'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** Makes a floor of a picture that people choose. The component is an `observer`. */
export function useNewFloor(): { isAdding: boolean; addFloor(buildingId: string): Promise<void> } {
  const [isAdding, setIsAdding] = useState(false)
  const buildingId = useRef('')
  const upload = useWorkspaceUpload(({ isUploading, arrived }) => {
    if (arrived) void create(arrived, buildingId.current).finally(() => setIsAdding(false))
    else setIsAdding(isUploading)
  })

  const refusal = upload.files.find(({ error }) => error)?.error
  useEffect(() => {
    if (!refusal) return
    notificationHelper.showError(escapeHtml(refusal))
    upload.stop()
  }, [refusal, upload])

  return {
    isAdding,
    async addFloor(id) {
      const files = await chooseFiles('pictures')
      if (files.length === 0) return
      buildingId.current = id
      upload.send(files, { acceptedFileTypes: ['image'], singleFile: true })
    },
  }
}

async function create({ path, name }: SentFile, buildingId: string): Promise<void> {
  try {
    const item = await mapService.uploadToLibraryAndCreateFloor(path, name, buildingId)
    mapEvents.fireEvent({ type: ConsoleEventEnums.Maps.FloorCreate, state: 'success', item })
    notificationHelper.showSuccess(
      t('MAPS.FLOOR.ADDED', '<b>{{name}}</b> is a floor now. Open it to draw its rooms and desks.', {
        name: escapeHtml(item.name),
      }),
    )
  } catch (failure) {
    tellFailure(failure, t('MAPS.FLOOR.NOT_ADDED', 'The picture didn’t become a floor. Please try again.'))
  }
}
