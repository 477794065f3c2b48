using Marrowby.ContentBuilder;
using Marrowby.ContentBuilder.Sound;

switch (args)
{
    case ["build", var content, var output]:
        var faults = new Faults();
        try
        {
            ContentBuild.Run(new(content), output, faults, step => Console.Error.WriteLine($"  {step}"));
        }
        catch (ContentException)
        {
        }

        foreach (string line in faults.Report()) Console.Error.WriteLine(line);
        return faults.Any ? 1 : 0;
    case ["sheets", var folder, .. var names]:
        SampleSheets.Save(folder, names);
        return 0;
    case ["sounds", var content, var folder, .. var names]:
        SoundCommand.Run(new(content), folder, names);
        return 0;
    default:
        Console.Error.WriteLine("""
            build CONTENT OUTPUT    proves the content and builds what has changed
            sheets FOLDER [NAMES]   draws the sample sheets, or those named, for judging pictures by eye
            sounds CONTENT FOLDER [NAMES]   renders all sounds, or those named, and tells how loud each player is
            """);
        return 2;
}
