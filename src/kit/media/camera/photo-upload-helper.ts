import { type DialogInstance, modalService } from '~/platform/dialogs'
import { getRotation, processPhotoRotation } from './photo-rotation'

export interface CameraOptions {
  /** Counts to three before it takes the photo, and lets people look at it before they use it. */
  showPhotoCountdownTimer?: boolean
  /** Shows people as a mirror does. The photo is then as they saw it, so writing in it reads backwards. */
  mirrorCamera?: boolean
}

export interface Photo {
  /** One JPEG. */
  files: [File]
  /** The same as a data address. */
  dataUrl: string
}

const takePhotoInstances = new Set<DialogInstance<Photo>>()

/** Photos that people take here and now, with the device's own camera. */
export const photoUploadHelper = {
  /**
   * Rejects with a text for people when there is no camera or it may not be used, and without one when they change their
   * mind. A camera that is open already closes.
   */
  async takePhoto(options: CameraOptions = {}): Promise<Photo> {
    photoUploadHelper.closeAll()
    const camera = modalService.open({ component: 'cameraModal', size: 'lg', resolve: options })
    takePhotoInstances.add(camera)
    try {
      return await camera.result
    } finally {
      takePhotoInstances.delete(camera)
    }
  },

  /** Answers whether a camera was open. */
  closeAll(): boolean {
    const open = [...takePhotoInstances]
    open.forEach((camera) => void camera.dismiss('closeAll'))
    return open.length > 0
  },

  getRotation,
  processPhotoRotation,
}
