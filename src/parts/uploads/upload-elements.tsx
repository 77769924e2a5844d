import { type ReactNode, useEffect, useRef } from 'react'
import { uploadService } from '~/data/uploads/upload-service'
import type { UploadedFile, UploadOptions } from '~/data/uploads/uploaded-file'
import { useFileDrop } from './use-file-drop'

interface UploadTarget extends Pick<UploadOptions, 'acceptedFileTypes'> {
  /** Where files go, such as a workspace. It counts before a place in the library. */
  url?: string
  folderId?: string
  libraryId?: string
  /** Shows them in the pane that stays while people go on. */
  showUploadPanel?: boolean
}

interface Props {
  options?: UploadTarget
  onUpload?(file: UploadedFile): void
  /** Once for all that came together. */
  onFilesUploadComplete?(filesSuccess: UploadedFile[], filesError: UploadedFile[]): void
  onError?(file: UploadedFile, message: string): void
  className?: string
  children: ReactNode
}

/** Makes a button the way to choose files, which go up at once. */
export const ClmUploadBrowse = ({ className, children, ...upload }: Props) => (
  <span ref={useUploads(upload, uploadService.registerBrowseButton)} className={className}>
    {children}
  </span>
)

interface DropProps extends Props {
  /** For a host that sends them itself: without a target, nothing else happens. */
  onFilesDrop?(files: File[]): void
}

/** Takes files that people let go over it, and sends them at once. */
export function ClmUploadDrop({ onFilesDrop = () => {}, className, children, ...upload }: DropProps) {
  const { isTarget, dropProps } = useFileDrop(onFilesDrop)
  return (
    <div
      ref={useUploads(upload, uploadService.registerDropElement)}
      className={className}
      data-drop-target={isTarget || undefined}
      {...dropProps}
    >
      {children}
    </div>
  )
}

/** Registers the element again whenever its target changes. What has begun goes on as it began. */
function useUploads(
  { options = {}, ...callbacks }: Omit<Props, 'children' | 'className'>,
  register: (element: Element, options: UploadOptions) => void,
) {
  const element = useRef<HTMLDivElement>(null)
  const heard = useRef(callbacks)
  useEffect(() => {
    heard.current = callbacks
  })
  const { url, folderId, libraryId, showUploadPanel } = options
  const types = options.acceptedFileTypes?.join()
  const hasTarget = register === uploadService.registerBrowseButton || Boolean(url || libraryId || folderId)
  useEffect(() => {
    if (!element.current || !hasTarget) return
    register(element.current, {
      showUploadPanel,
      acceptedFileTypes: types?.split(','),
      onFileUpload: (file) => heard.current.onUpload?.(file),
      onFilesUploadComplete: (...files) => heard.current.onFilesUploadComplete?.(...files),
      onFileError: (file, message) => heard.current.onError?.(file, message),
    })
    if (url) uploadService.updateUploadTargetByUrl(element.current, url)
    else uploadService.updateUploadTarget(element.current, folderId, libraryId)
  }, [register, hasTarget, url, folderId, libraryId, showUploadPanel, types])
  return element
}
