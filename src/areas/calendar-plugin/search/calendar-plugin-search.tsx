/** Finds a place for the meeting. */
export default function CalendarPluginSearch() {
  return null
}
