import type { ReactNode } from 'react'
import { useLoaded } from '~/kit/layout/use-loaded'
import { DialogSkeleton } from '~/kit/overlays/dialog-loading'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { LoadFailure } from '~/parts/screens/load-failure'
import { RecordFailure } from '~/parts/screens/record-failure'
import { isNotFound } from '~/platform/requests/request-service'

interface ReadProps<Item> {
  title: string
  read(): PromiseLike<Item>
  /** Said when it can't be read. */
  failure: string
  children(item: Item): ReactNode
}

/** What a dialog shows until it has read what it is about. */
export function ReadFirst<Item>({ title, read, failure, children }: ReadProps<Item>) {
  const { result, hasFailed, failure: reason, reload } = useLoaded(read)
  if (result) return children(result)
  if (!hasFailed) return <DialogSkeleton />
  return (
    <>
      <ModalHeader>{title}</ModalHeader>
      <ModalBody>
        {isNotFound(reason) ? (
          <RecordFailure failure={reason} onTryAgain={reload} />
        ) : (
          <LoadFailure text={failure} onTryAgain={reload} />
        )}
      </ModalBody>
    </>
  )
}
