using Marrowby.ContentBuilder;

switch (args)
{
    case ["sheets", var folder, .. var names]:
        SampleSheets.Save(folder, names);
        return 0;
    default:
        Console.Error.WriteLine("""
            sheets FOLDER [NAMES]   draws the sample sheets, or those named, for judging pictures by eye
            """);
        return 2;
}
