/*
 * Opens the matches through the router and follows the dates in the requests: none at first, the
 * chosen one after a message of the filter, and none again once the user has left. Each step has
 * to cause exactly one new request.
 */
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { RouterTestingHarness } from '@angular/router/testing';
import { ResultsService } from '@modules/core/api/results/results.service';
import { MyBetsFiltersService } from '@modules/my-bets/services/my-bets-filters.service';
import { provideEdition } from '@testing/provide-edition';
import { provideUser, TestUser } from '@testing/test-user';
import { ResultsMatchesComponent } from './results-matches.component';

it('shows the matches of all days again when the user goes who has chosen some', async () => {
  const user = new TestUser().become();
  TestBed.configureTestingModule({
    providers: [
      provideHttpClientTesting(),
      provideRouter([{ path: ':id/:sportsGroupName', component: ResultsMatchesComponent }]),
      provideEdition({ environment: { api2Enabled: false } }),
      provideUser(user),
    ],
  });
  // Set by hand, as the component that takes it from the route's data isn't among these routes.
  TestBed.inject(ResultsService).itemsPerPage = 20;
  const server = TestBed.inject(HttpTestingController);
  const answer = () => {
    // A matched request no longer counts as open, so the next call finds only a later one.
    const question = server.expectOne(({ url }) => url.endsWith('/matches/'));
    question.flush([]);
    const { params } = question.request;
    return [params.get('date_from'), params.get('date_to')];
  };
  await RouterTestingHarness.create('/5/futebol');
  expect(answer()).toEqual(['', '']);

  const from = new Date('2027-03-01T03:00:00Z');
  TestBed.inject(MyBetsFiltersService).apiAdditionalFilter({ dateFromValue: from, dateToValue: '' });
  expect(answer()).toEqual([from.toISOString(), '']);

  user.leave();
  // Leaving asks again only because a start date was set.
  expect(answer()).toEqual(['', '']);
});
