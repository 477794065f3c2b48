using Marrowby.ContentBuilder;
using Marrowby.ContentBuilder.Scenes;
using Marrowby.ContentBuilder.Sound;

switch (args)
{
    case ["build", var content, var output]:
        var faults = new Faults();
        try
        {
            ContentBuild.Run(new(content), output, faults, Tell);
        }
        catch (ContentException)
        {
        }
        catch (Exception e) when (e.GetBaseException() is IOException or UnauthorizedAccessException)
        {
            // A full disk, or on Windows a game that is open and has the old files in its hands.
            Console.Error.WriteLine(e.GetBaseException().Message + (OperatingSystem.IsWindows() ? " If the game is open, close it first." : ""));
            return 1;
        }

        foreach (string line in faults.Report())
        {
            Console.Error.WriteLine(line);
        }

        return faults.Any ? 1 : 0;
    case ["sheets", var folder, .. var names]:
        SampleSheets.Save(folder, names);
        return 0;
    case ["icon", var folder]:
        ProgramIcon.Save(folder);
        return 0;
    case ["sounds", var content, var folder, .. var names]:
        SoundCommand.Run(new(content), folder, names);
        return 0;
    case ["ground", var content, var file, .. var place]:
        GroundPictures.Save(new(content), file, [.. place.Select(int.Parse)]);
        return 0;
    default:
        Console.Error.WriteLine("""
            build CONTENT OUTPUT    proves the content and builds what has changed
            sheets FOLDER [NAMES]   draws the sample sheets, or those named, for judging pictures by eye
            icon FOLDER             draws the program's own picture; src/Desktop keeps it
            ground CONTENT FILE [X Y WIDTH HEIGHT]   paints the whole field small, or a part of it from its upper left corner
            sounds CONTENT FOLDER [NAMES]   renders all sounds, or those named, and tells how loud each player is
            """);
        return 2;
}

// Shows the progress on one line that is written over and over. A redirected output, such as a log, gets none of it.
static void Tell(int done, int all, string name)
{
    if (!Console.IsErrorRedirected)
    {
        Console.Error.Write($"\r  {100 * done / all,3} %  {name,-40}{(done == all ? "\n" : "")}");
    }
}
