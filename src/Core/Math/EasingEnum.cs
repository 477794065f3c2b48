/*
 * Names the selectable easings; each number is the index of its function in the table of
 * EasingEnumExtension.
 */
namespace Brackwood;

public enum EasingEnum
{
    Linear = 0,
    QuadEaseIn = 1,
    QuadEaseOut = 2,
    QuadEaseInOut = 3,
    QuadEaseOutIn = 4,
    BackEaseIn = 5,
    BackEaseOut = 6,
    BackEaseInOut = 7,
    BackEaseOutIn = 8,
    ElasticEaseIn = 9,
    ElasticEaseOut = 10,
    ElasticEaseInOut = 11,
    ElasticEaseOutIn = 12,
    BounceEaseIn = 13,
    BounceEaseOut = 14,
}
