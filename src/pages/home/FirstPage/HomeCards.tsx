import {Component} from 'react';
import type {Navigation} from '../../../core/navigation';
import {FirstPageBanner} from './FirstPageBanner';
import {FirstPageToolGrid} from './FirstPageToolGrid';
import {HomeMarketingCard} from './HomeMarketingCard';
import {HomeReportCards} from './HomeReportCards';
import {HomeTopicCard} from './HomeTopicCard';

/** What the home tab shows above its feeds. Each card sees to its own data. */
const CARDS = [FirstPageBanner, FirstPageToolGrid, HomeMarketingCard, HomeReportCards, HomeTopicCard];

export class HomeCards extends Component<{navigation?: Navigation}> {
  private cards: ({refresh: () => void} | null)[] = [];

  refresh() {
    for (const card of this.cards) {
      card?.refresh();
    }
  }

  override render() {
    return CARDS.map((Card, index) => (
      <Card
        // biome-ignore lint/suspicious/noArrayIndexKey: they never change places.
        key={index}
        ref={(card: {refresh: () => void} | null) => {
          this.cards[index] = card;
        }}
        navigation={this.props.navigation}
      />
    ));
  }
}
