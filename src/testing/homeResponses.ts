import { queryClient } from '@/core/api/cache'
import type { useHomeData } from '@/pages/tab-content/home/data'
import { homeEntries } from '@/pages/tab-content/home/requests'

type Name = keyof typeof homeEntries
type Responses = { [Entry in Name]?: ReturnType<typeof useHomeData<Entry>> | null }

/** Puts data into the home's entries of the shared cache, as if the server had just sent it. */
export function setHomeResponses(responses: Responses) {
  for (const [name, data] of Object.entries(responses))
    queryClient.setQueryData(homeEntries[name as Name].query.queryKey, data)
}
