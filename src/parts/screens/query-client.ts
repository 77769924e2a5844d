import { QueryClient } from '@tanstack/react-query'
import { isRefusal } from '~/platform/requests/request-service'

declare global {
  interface Window {
    /** Shared by all mounted screens of the page, and there for as long as it lives. */
    ovQueryClient?: QueryClient
  }
}

/** What mounted screens know of the server. Outside of them, it is changed here. */
export const ovQueryClient = (window.ovQueryClient ??= new QueryClient({
  defaultOptions: {
    queries: {
      // Without a connection, requests fail and people hear of it. The usual mode holds them back, for ever if need be.
      networkMode: 'always',
      // What failed meanwhile comes by itself when there is one again.
      refetchOnReconnect: true,
      refetchOnWindowFocus: false,
      retry: (failures, failure) => failures < 1 && !isRefusal(failure),
      retryDelay: 500,
    },
    mutations: { networkMode: 'always' },
  },
}))
