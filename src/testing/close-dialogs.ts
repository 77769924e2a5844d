import { openDialogs } from '~/platform/dialogs'

/** Closes what a test has left open. A form with unsaved words would ask first, and after a failed test nobody answers. */
export async function closeDialogs(): Promise<void> {
  for (const { props } of openDialogs.toReversed()) {
    props.guard(undefined)
    await props.dismiss('closeAll')
  }
}
