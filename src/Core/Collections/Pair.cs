/*
 * Carries two reassignable values together; equality goes by reference, not by content.
 */
namespace Brackwood;

public class Pair<T1, T2>(T1 first, T2 second)
{
    public T1 first = first;
    public T2 second = second;
}
