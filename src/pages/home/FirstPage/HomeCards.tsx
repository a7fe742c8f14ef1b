import {Component} from 'react';
import type {Navigation} from '../../../core/navigation';
import {Boundary} from '../../../tessara/Boundary';
import {FirstPageBanner} from './FirstPageBanner';
import {FirstPageToolGrid} from './FirstPageToolGrid';
import {HomeMarketingCard} from './HomeMarketingCard';
import {HomeReportCards} from './HomeReportCards';
import {HomeTopicCard} from './HomeTopicCard';

/** What the home tab shows above its feeds. Each card sees to its own data. */
const CARDS = [FirstPageBanner, FirstPageToolGrid, HomeMarketingCard, HomeReportCards, HomeTopicCard];

export class HomeCards extends Component<{navigation?: Navigation}> {
  private cards: ({refresh: () => void} | null)[] = [];
  private places: (Boundary | null)[] = [];

  /** A card that has failed gets another chance. */
  refresh() {
    CARDS.forEach((_, index) => {
      const refresh = () => this.cards[index]?.refresh();
      if (this.cards[index]) {
        refresh();
      } else {
        this.places[index]?.retry(refresh);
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
