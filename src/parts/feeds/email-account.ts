import { useQuery } from '@tanstack/react-query'
import { postNotificationService } from '~/data/notifications/post-notification-service'
import { ovQueryClient } from '~/parts/screens/query-client'

/** How many mails about posts somebody may send. */
export const useEmailAccountConfigurations = () =>
  useQuery(
    { queryKey: ['emailAccountConfigurations'], queryFn: postNotificationService.getConfigurations },
    ovQueryClient,
  )
