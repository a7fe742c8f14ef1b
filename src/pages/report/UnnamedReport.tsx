import {Component} from 'react';
import {PendingView} from '../../commonView/lists/PendingView';
import {getReportData} from '../../core/api/reports';
import {askFirst} from '../../core/asking/askFirst';
import type {Id} from '../../core/ids';

type Props = {reportId: Id; onNamed: (name: string) => void};

/** Stands in place of a report whose name isn't known yet, and asks the servers for it. */
export class UnnamedReport extends Component<Props, {hasFailed: boolean}> {
  override state = {hasFailed: false};
  isUnmount = false;

  override componentDidMount() {
    this.load();
  }

  override componentWillUnmount() {
    this.isUnmount = true;
  }

  private load = () =>
    askFirst(
      this,
      () => getReportData(this.props.reportId),
      ({report_name}) => this.props.onNamed(report_name),
    );

  override render() {
    return <PendingView hasFailed={this.state.hasFailed} onRetry={this.load} />;
  }
}
