/*
 * Posts a seen scene's category and builds the record from it, ignoring the answer.
 */
using Marrowby;

namespace Api;

public sealed class ScenarioApi : ServerApi
{
    public static Promise<Data.Scenario> Create(ScenarioCategory c) =>
        Post("/api/scenarios", new HTTPForm { { "category", (int)c } }).Select(_ => new Data.Scenario { category = c });
}
