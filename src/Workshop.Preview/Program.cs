using System.Globalization;
using Workshop.Preview;

const string Help = """
    Photographs what the workshop makes, without a display.

      model NAME out.png [options]   a baked model ("models/pet") or any .glb file
      sheet out.png                  every baked model and picture, labelled
      home out.png SECONDS [DEED...] the game, so long after Cake, sleep, captain_chest, Mood=0.9, Level=9 or debug
      screen NAME out.png [DEED...]  a screen of the game, such as SettingsModal, after the same deeds
      play GAME out.png WAIT...      a mini game, such as Plank, after each wait; a click follows (at X,Y: 0.8@X,Y; a swipe: 0.8@X,Y,X,Y)
      album docs [PLACE...]          the page of all places, with a photograph of each; or only these photographs anew
      poses out.png [NUMBER...]      what the pet shows in the game, without captions: can people name it?
      movements out.png [NAME...]    what the pet does, all or those whose names contain one of these
      friends out.png [TRIGGER]      the ten friends at their best, or in one movement, such as Walk
      wardrobe out.png [NAME...]     all that the pet can wear, or only owl_hat and _chest: at rest, laughing and pulled
      pulls out.png [NAME...]        the pet's body in the game, pulled every way, and how it swings back

    Options
      --morph Smile=1                weight of a pose; may be repeated
      --yaw 30  --pitch 10           turn the camera round the model, in degrees
      --zoom 1.2                     come nearer
      --at Eyes                      look at one part
      --size 720x720                 of the picture
      --full                         the look of a real graphics card
    """;

try
{
    switch (args)
    {
        case ["model", var name, var file, .. var options]:
            var shot = Shot.Parse(options);
            using (var studio = new Studio(shot.IsFull))
                studio.Take(name, shot).Save(file);
            return 0;
        case ["sheet", var file]:
            ContentSheet.Save(file);
            return 0;
        case ["home", var file, var seconds, .. var deeds]:
            HomePhoto.Save(file, double.Parse(seconds, CultureInfo.InvariantCulture), deeds);
            return 0;
        case ["screen", var name, var file, .. var deeds]:
            ScreenPhoto.Take(name, deeds).Save(file);
            return 0;
        case ["play", var game, var file, .. var waits]:
            PlayFilm.Save(game, file, waits);
            return 0;
        case ["album", var folder, .. var names]:
            Album.Save(folder, names);
            return 0;
        case ["poses", var file, .. var numbers]:
            PoseSheet.Save(file, [.. numbers.Select(int.Parse)]);
            return 0;
        case ["movements", var file, .. var names]:
            MovementSheet.Save(file, names);
            return 0;
        case ["friends", var file]:
            FriendSheet.Save(file, null);
            return 0;
        case ["friends", var file, var trigger]:
            FriendSheet.Save(file, trigger);
            return 0;
        case ["wardrobe", var file, .. var names]:
            WardrobeSheet.Save(file, names);
            return 0;
        case ["pulls", var file, .. var names]:
            PullSheet.Save(file, names);
            return 0;
        default:
            Console.WriteLine(Help);
            return args is [] or ["--help"] ? 0 : 2;
    }
}
catch (Exception exception) when (exception is IOException or FormatException or ArgumentException)
{
    Console.Error.WriteLine(exception.Message);
    return 1;
}
