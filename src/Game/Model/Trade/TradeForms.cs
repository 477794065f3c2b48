namespace Marrowby;

/// <summary>The lists and optional numbers of which the trade's requests are made.</summary>
public static class TradeForms
{
    public static HTTPForm WithEach(this HTTPForm form, string name, List<int> values)
    {
        values.ForEach(value => form.Add(name, value));
        return form;
    }

    public static HTTPForm WithOptional(this HTTPForm form, string name, int? value)
    {
        if (value is { } number)
        {
            form.Add(name, number);
        }

        return form;
    }
}
