import {Component} from 'react';
import type {Navigation} from '../../../core/navigation';
import {Boundary} from '../../../tessara/Boundary';
import {FirstPageBanner} from './FirstPageBanner';
import {FirstPageToolGrid} from './FirstPageToolGrid';
import {HomeMarketingCard} from './HomeMarketingCard';
import {HomeReportCards} from './HomeReportCards';
import {HomeTopicCard} from './HomeTopicCard';

/** What the home tab shows above its feeds. Each card loads its own data. */
const CARDS = [FirstPageBanner, FirstPageToolGrid, HomeMarketingCard, HomeReportCards, HomeTopicCard];

export class HomeCards extends Component<{navigation?: Navigation}> {
  private cards: ({refresh: () => void} | null)[] = [];
  private places: (Boundary | null)[] = [];

  refresh() {
    this.revive();
    for (const card of this.cards) {
      card?.refresh();
    }
  }

  /** Draws the cards again that have crashed. */
  revive() {
    this.places.forEach((place, index) => {
      if (!this.cards[index]) {
        place?.retry(() => this.cards[index]?.refresh());
      }
    });
  }

  override render() {
    return CARDS.map((Card, index) => (
      <Boundary
        key={index}
        ref={(place) => {
          this.places[index] = place;
        }}
      >
        <Card
          ref={(card: {refresh: () => void} | null) => {
            this.cards[index] = card;
          }}
          navigation={this.props.navigation}
        />
      </Boundary>
    ));
  }
}
