/*
 * Numbers the scenes Scenario.category can name; its one member is also the default.
 */
namespace Marrowby;

public enum ScenarioCategory
{
    Garapon = 0,
}
