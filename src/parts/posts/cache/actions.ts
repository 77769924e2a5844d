import { useMutation, type UseMutationOptions } from '@tanstack/react-query'
import { ovQueryClient } from '~/parts/screens/query-client'
import { notificationHelper } from '~/platform/toasts'

/** What a screen may add to a change: it hears how it went. Showing, repeating and putting back are settled. */
export interface ActionOptions<Variables, Data = void> {
  options?: Pick<UseMutationOptions<Data, Error, Variables>, 'onSuccess' | 'onError' | 'onSettled'>
}

/**
 * A change that people make to a post. It repeats its requests itself, where they may arrive twice. Dialogs, which lie
 * outside the mounted screens, take it too.
 */
export const useAction = <Variables, Data>(
  run: (variables: Variables) => Promise<Data>,
  { options }: ActionOptions<Variables, Data> = {},
) => useMutation<Data, Error, Variables>({ ...options, mutationFn: run }, ovQueryClient)

/** For changes that show only when they are done. The failure goes on to the caller. */
export async function orSay<T>(work: Promise<T>, failure: string): Promise<T> {
  try {
    return await work
  } catch (reason) {
    notificationHelper.showError(failure)
    throw reason
  }
}
