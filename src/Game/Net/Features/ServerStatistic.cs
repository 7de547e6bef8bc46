public class ServerStatistic : ServerFeature<ServerStatistic>
{
    public void StatisticsPointSet(List<Request.StatisticPoint> points, System.Action? success, Action<ResponseError>? error) =>
        Queued<Response.StatisticPointSet>(
            Action.StatisticPointSet, new Request.StatisticPointSet { list = points }, _ => success?.Invoke(), error);
}
