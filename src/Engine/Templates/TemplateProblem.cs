namespace Marrowby.Engine;

/// <summary>Something wrong in a template, with the place where it is written.</summary>
public readonly record struct TemplateProblem(string File, int Line, string Text)
{
    public override string ToString() => $"{File}({Line}): {Text}";
}

public sealed class TemplateException(TemplateProblem problem) : Exception(problem.ToString())
{
    public TemplateProblem Problem { get; } = problem;
}
