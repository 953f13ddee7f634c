import { component, slotsOf } from '../../../framework/component'
import type { Arguments } from '../../../framework/navigator'
import { Slot } from '../../../framework/view'
import { PageController } from '../../../toolkit/pager/page_controller'
import { OuterScroller } from '../../../toolkit/refresh_list/outer_scroller'
import { PinnedTabs } from '../../../toolkit/tabs/pinned_tabs'
import { bulletins, messages, schedules, trips } from './lists'
import styles from './lists.module.css'

export const initState = (args: Arguments) => ({
  tabs: new PageController(),
  tripState: trips.initState(args),
  scheduleState: schedules.initState(args),
  bulletinState: bulletins.initState(args),
  messageState: messages.initState(args),
})

type OfficeState = Readonly<ReturnType<typeof initState>>

const { slot, field } = slotsOf<OfficeState>()

const slots = {
  待办: slot(trips.component, field('tripState')),
  日程安排: slot(schedules.component, field('scheduleState')),
  公告: slot(bulletins.component, field('bulletinState')),
  消息: slot(messages.component, field('messageState')),
}

/** The tab "待办": what the user has to do and to know today. */
export const OfficeComponent = component<OfficeState>({
  slots,
  buildView: ({ state }) => (
    <PinnedTabs controller={state.tabs} titles={Object.keys(slots)}>
      {(tab) => (
        // Each list scrolls by itself, between its search field and its button.
        <OuterScroller value={null}>
          <div className={styles.tab}>
            <Slot of={Object.values(slots)[tab]} />
          </div>
        </OuterScroller>
      )}
    </PinnedTabs>
  ),
})
