namespace Marrowby;

public static class ShopOfTown
{
    extension(IngameController)
    {
        /// <summary>The shop of the field; null while another scene is shown.</summary>
        public static Shop? Shop => IngameController.FieldShop as Shop;
    }
}
